import { ref } from 'vue'
import { same } from '@/common/codes'
import { endFailure } from '@/common/failures'
import { $mallR386 } from '@/services/market'

/** The platform's disclaimer as HTML; empty until it has come. */
export function useDisclaimer() {
  const disclaimer = ref('')
  $mallR386
    .queryRawMaterialDisclaimer()
    .then(({ code, data }) => same(code, 200) && (disclaimer.value = data?.enContent ?? ''))
    .catch(endFailure)
  return disclaimer
}
