import { fileURLToPath } from 'node:url'
import { VantResolver } from '@vant/auto-import-resolver'
import vue from '@vitejs/plugin-vue'
import Components from 'unplugin-vue-components/vite'
import { defineConfig } from 'vitest/config'
import project from './package.json' with { type: 'json' }
import { sandbox } from './sandbox/vitePlugin.ts'
import { bundles, withoutIconFont } from './scripts/downloads.ts'
import { firstScreen } from './scripts/firstScreenPlugin.ts'
import { securityPolicy } from './scripts/securityPolicyPlugin.ts'
import { requiredSettings } from './scripts/settingsPlugin.ts'

const define = {
  APP_VERSION: JSON.stringify(project.version),
  __VUE_OPTIONS_API__: false,
}

const resolve = { alias: { '@': fileURLToPath(new URL('src', import.meta.url)) } }

const LIBRARY_CONTROLS = ['picker', 'popup', 'swipe', 'swipe-cell', 'swipe-item', 'switch']

function pages() {
  return vue({
    // The first screen is drawn apart from the app and shares its styles.
    features: { componentIdGenerator: 'filepath' },
    // Pictures are served from public/ under the paths that the pages name.
    template: { transformAssetUrls: false },
  })
}

export default defineConfig(({ mode }) => ({
  plugins: [
    pages(),
    Components({ dirs: [], dts: 'src/components.d.ts', resolvers: [VantResolver()] }),
    firstScreen({ plugins: [pages()], define, resolve, mode }),
    withoutIconFont(),
    securityPolicy(),
    requiredSettings(),
    mode === 'sandbox' && sandbox(),
  ],
  define,
  resolve,
  build: {
    // The floor: many members' phones never get a newer browser than they were sold with.
    target: ['chrome86', 'safari15', 'ios15'],
    license: true,
    rolldownOptions: {
      output: { codeSplitting: { groups: bundles } },
      checks: { pluginTimings: false },
    },
  },
  // The resolver adds these imports as pages come; found that late, they would reload the app.
  optimizeDeps: {
    include: ['vant/es', ...LIBRARY_CONTROLS.map((name) => `vant/es/${name}/style/index`)],
  },
  server: { port: Number(process.env.PORT ?? 5173), host: true },
  test: {
    projects: [
      {
        extends: true,
        test: {
          name: 'unit',
          include: ['{src,sandbox}/**/*.test.ts'],
          // Its components bring their styles, which only Vite can read.
          server: { deps: { inline: ['vant'] } },
        },
      },
      {
        extends: true,
        test: {
          name: 'journeys',
          include: ['tests/*.test.ts'],
          maxWorkers: 4,
          // As long as a page waits for what it is to show: a second is too short on a busy machine.
          expect: { poll: { timeout: 15_000 } },
          testTimeout: 180_000,
          hookTimeout: 60_000,
        },
      },
      {
        extends: true,
        test: {
          name: 'walks',
          include: ['tests/walks/*.test.ts'],
          maxConcurrency: 6,
          testTimeout: 600_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
}))
