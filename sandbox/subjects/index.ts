import type { Subject } from '../frame.ts'

export const subjects: Subject[] = []
