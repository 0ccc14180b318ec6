import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin, ResolvedConfig } from 'vite'

const EXAMPLE = '.env.example'

/**
 * Warns of each required setting that a build lacks: the app would start, and ask its own host in
 * the place of a server. Required is what the example file doesn't have behind a "#".
 */
export function requiredSettings(): Plugin {
  let config: ResolvedConfig
  return {
    name: 'required-settings',
    apply: 'build',
    configResolved: (resolved) => void (config = resolved),
    // At the end, where the long list of built files doesn't push it out of sight.
    closeBundle() {
      const { root, env, logger } = config
      const required = readFileSync(join(root, EXAMPLE), 'utf8').match(/^VITE_\w+/gm) ?? []
      for (const name of required.filter((each) => !env[each])) {
        logger.warn(`${name} is required and not set: see ${EXAMPLE}.`)
      }
    },
  }
}
