import { reactive, ref } from 'vue'
import { accepted } from '@/common/answers'
import { silently } from '@/common/failures'
import { useLoad } from '@/components/page/useLoad'
import { $mallR386 } from '@/services/market'

/** The platform's disclaimer as HTML; empty until it has come. No page waits for it. */
export function useDisclaimer() {
  const html = ref('')
  const { status, load } = useLoad(async () => {
    const { data } = await accepted($mallR386.queryRawMaterialDisclaimer(), 200, silently)
    html.value = data?.enContent ?? ''
  })
  void load()
  return reactive({ html, status, load })
}
