// @ts-check
// Installs what is missing before the app starts or is tested: the packages, and with --browser a
// Chromium for the browser tests. npm runs it.
import { spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { findChromium } from './chromium.mjs'

const INSTALLED = 'node_modules/.package-lock.json'
const NPM = String(process.env.npm_execpath)
const DRIVER = 'node_modules/playwright-core/cli.js'
const BY_APT =
  'apt-get update && apt-get install -y --no-install-recommends chromium-headless-shell fonts-noto-cjk'

/**
 * @param {string} command
 * @param {string[]} options
 */
function run(command, ...options) {
  return spawnSync(command, options, { stdio: 'inherit' }).status === 0
}

const upToDate =
  existsSync(INSTALLED) && statSync(INSTALLED).mtimeMs >= statSync('package-lock.json').mtimeMs
if (!upToDate && !run(process.execPath, NPM, 'ci', '--no-audit', '--no-fund')) process.exit(1)

if (process.argv.includes('--browser') && !findChromium()) {
  const installed =
    (process.getuid?.() === 0 && run('sh', '-c', BY_APT)) ||
    // The tests start this one where they find no other.
    run(process.execPath, DRIVER, 'install', '--only-shell', 'chromium')
  if (!installed) process.exit(1)
}
