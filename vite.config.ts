import vue from '@vitejs/plugin-vue'
import { VantResolver } from '@vant/auto-import-resolver'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import project from './package.json' with { type: 'json' }
import { sandbox } from './sandbox/vitePlugin.ts'

export default defineConfig(({ mode }) => ({
  plugins: [
    // Pictures are served from public/ under the paths that the pages name.
    vue({ template: { transformAssetUrls: false } }),
    Components({ dirs: [], dts: 'src/components.d.ts', resolvers: [VantResolver()] }),
    mode === 'sandbox' && sandbox(),
  ],
  define: { APP_VERSION: JSON.stringify(project.version) },
  server: { port: Number(process.env.PORT ?? 5173), host: true },
  preview: { port: Number(process.env.PORT ?? 5173) },
  test: {
    projects: [
      { extends: true, test: { name: 'unit', include: ['{src,sandbox}/**/*.test.ts'] } },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/**/*.test.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
}))
