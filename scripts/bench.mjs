// @ts-check
import { runnerImport } from 'vite'

// Vite transforms the TypeScript entry, and importing it runs the bench.
await runnerImport('./tests/bench/index.ts')
