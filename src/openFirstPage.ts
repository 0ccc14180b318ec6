import { $auth } from './common/auth'
import { admit } from './common/router'
import { startPageStack } from './host/pageStack'
import { outsidePages, pages, tabs } from './pageTable'

export function openFirstPage(): void {
  startPageStack({ pages: [...pages, ...outsidePages], tabs, homeRoute: $auth.homeRoute, admit })
}
