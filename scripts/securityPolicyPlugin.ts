import { createHash } from 'node:crypto'
import type { Plugin } from 'vite'

export const POLICY_FILE = 'content-security-policy.txt'

/** Writes beside the built app the strictest content security policy under which it runs. */
export function securityPolicy(): Plugin {
  return {
    name: 'security-policy',
    apply: 'build',
    generateBundle: {
      order: 'post',
      handler(_, bundle) {
        const page = bundle['index.html']
        if (page?.type !== 'asset') return this.error('index.html was not built')
        this.emitFile({ type: 'asset', fileName: POLICY_FILE, source: policyOf(`${page.source}`) })
      },
    },
  }
}

function policyOf(html: string): string {
  const hashes = [...html.matchAll(/<script>([\s\S]*?)<\/script>/g)].map(
    ([, script]) => `'sha256-${createHash('sha256').update(script!).digest('base64')}'`,
  )
  return [
    "default-src 'none'",
    `script-src 'self' ${hashes.join(' ')}`,
    "style-src 'self'",
    // The first screen and the texts that members have formatted carry style attributes.
    "style-src-attr 'unsafe-inline'",
    "connect-src 'self'",
    "img-src 'self' https: data: blob:",
    "media-src 'self' https: blob:",
    "frame-src 'self' https:",
    "base-uri 'none'",
    "form-action 'none'",
    "frame-ancestors 'self'",
  ].join('; ')
}
