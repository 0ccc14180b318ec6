// @ts-check
// Installs what is missing before the app starts or is tested: the packages, and with --browser a
// Chromium for the browser tests.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findChromium } from './chromium.mjs'

const INSTALLED = 'node_modules/.package-lock.json'

/**
 * @param {string} command
 * @param {string[]} options
 */
function run(command, ...options) {
  return spawnSync(command, options, { stdio: 'inherit' }).status === 0
}

const upToDate =
  existsSync(INSTALLED) && statSync(INSTALLED).mtimeMs >= statSync('package-lock.json').mtimeMs
if (!upToDate && !run('npm', 'ci', '--no-audit', '--no-fund')) process.exit(1)

if (process.argv.includes('--browser') && !findChromium()) {
  const installed =
    run('apt-get', 'update') &&
    run(
      'apt-get',
      'install',
      '-y',
      '--no-install-recommends',
      'chromium-headless-shell',
      'fonts-noto-cjk',
    )
  if (!installed || !findChromium()) {
    console.error(
      'The browser tests need Chromium and a Chinese font (on Debian: apt-get install chromium ' +
        'fonts-noto-cjk, as root). CHROMIUM_PATH can name another Chromium.',
    )
    process.exit(1)
  }
}
