import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Plugin } from 'vite'

const EXAMPLE = '.env.example'

/**
 * Warns of each required setting that a build lacks: the app would start, and ask its own host in
 * the place of a server. Required is what the example file doesn't have behind a "#".
 */
export function requiredSettings(): Plugin {
  return {
    name: 'required-settings',
    apply: 'build',
    configResolved({ root, env, logger }) {
      const required = readFileSync(join(root, EXAMPLE), 'utf8').match(/^VITE_\w+/gm) ?? []
      for (const name of required.filter((each) => !env[each])) {
        logger.warn(`${name} is required and not set: see ${EXAMPLE}.`)
      }
    },
  }
}
