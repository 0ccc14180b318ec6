/** The dictionaries behind the four choices of a contract. All contracts of a form share them. */
import { shallowReactive } from 'vue'
import { same } from '@/common/codes'
import { endFailure, Refusal, silently } from '@/common/failures'
import type { Choice } from '@/sections/finance/dictionaries'
import { $mallR386 } from '@/services/market'
import type { Contract } from './contracts'

const CODES = { bankName: 'bank', loanType: 'dklx', projectType: 'xmlx' }

export const CHOICE_FIELDS = ['bankName', 'loanType', 'projectType', 'projectTypeLow'] as const
export type ChoiceField = (typeof CHOICE_FIELDS)[number]

export function useChoices() {
  const lists = shallowReactive(new Map<string, Choice[]>())
  const failed = shallowReactive(new Set<string>())
  const asked = new Map<string, Promise<void>>()

  async function ask(dictCode: string): Promise<void> {
    failed.delete(dictCode)
    const entries = await $mallR386.queryCategoryCombobox({ dictCode }).catch(endFailure)
    if (Array.isArray(entries)) return void lists.set(dictCode, entries)
    failed.add(dictCode)
    asked.delete(dictCode)
  }

  /** Each dictionary is asked for once; one that has failed, again. */
  function load(code: string): Promise<void> | undefined {
    if (code && !asked.has(code)) asked.set(code, ask(code))
    return asked.get(code)
  }

  /** The types of a project are the dictionary that bears the project's name. */
  function codeOf(field: ChoiceField, contract: Contract): string {
    if (field !== 'projectTypeLow') return CODES[field]
    const projects = choicesOf('projectType', contract)
    return projects.find(({ id }) => same(id, contract.projectType))?.text ?? ''
  }

  function choicesOf(field: ChoiceField, contract: Contract): Choice[] {
    return lists.get(codeOf(field, contract)) ?? []
  }

  /** Loads what a contract's rows offer. One without a type gets `wished`, or else the first. */
  async function loadFor(contract: Contract, wished?: Contract['projectTypeLow']): Promise<void> {
    void load(CODES.bankName)
    void load(CODES.loanType)
    await load(CODES.projectType)
    await load(codeOf('projectTypeLow', contract))
    const types = choicesOf('projectTypeLow', contract)
    const type = types.find(({ id }) => same(id, wished)) ?? types[0]
    if (type && same(contract.projectTypeLow, '')) contract.projectTypeLow = type.id
  }

  /** Without the projects, nobody knows a project's types either. */
  const hasFailed = (field: ChoiceField, contract: Contract) =>
    failed.has(codeOf(field, contract) || CODES.projectType)

  /** For a picker without choices, which must learn that they haven't come. */
  async function askAgain(field: ChoiceField, contract: Contract): Promise<void> {
    await Promise.all([loadFor(contract), load(codeOf(field, contract))])
    if (hasFailed(field, contract)) throw new Refusal('The choices have not come', silently)
  }

  /** The former project's type must not be sent while the new one's types are under way. */
  function followProject(contract: Contract): Promise<void> {
    const former = contract.projectTypeLow
    contract.projectTypeLow = null
    return loadFor(contract, former)
  }

  return { choicesOf, loadFor, askAgain, followProject, hasFailed }
}

export type Choices = ReturnType<typeof useChoices>
