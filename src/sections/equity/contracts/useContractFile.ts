/*
 * Asks the service for the file path of a contract anew on each run, then passes it with
 * `readPath` to the helper that opens or saves the file.
 */
import { ref } from 'vue'
import { openStored, saveStored } from '@/components/files/storedFiles'
import { useAction } from '@/components/page/useAction'
import { showDialog } from '@/host/dialogs'
import { $mallR386 } from '@/services/market'
import type { Contract } from './contracts'

const pathOf = async ({ SETNO }: Contract) =>
  (await $mallR386.contractDownLoad({ setNo: SETNO })).data

/** Opens or saves the file of a contract, one at a time. */
export function useContractFile(readPath?: string) {
  // Both actions take this one lock, so a running preview holds up a save as well, and the
  // reverse.
  const lock = ref(false)
  const preview = useAction({
    lock,
    run: async (contract: Contract) => openStored(await pathOf(contract), { readPath }),
  })
  const save = useAction({
    lock,
    run: async (contract: Contract) => saveStored(await pathOf(contract), { readPath }),
    // `name` is what `saveStored` resolved to, so the dialog can't be shown before the saving is
    // done.
    after: (name) => showDialog({ content: `合同下载完成，文件路径：${name}`, showCancel: false }),
  })
  return { preview, save }
}
