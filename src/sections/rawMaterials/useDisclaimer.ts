import { reactive, ref } from 'vue'
import { ifAny } from '@/common/answers'
import { silently } from '@/common/failures'
import { useLoad } from '@/components/page/useLoad'
import { $mallR386 } from '@/services/market'

/** The platform's disclaimer as HTML; empty until it has come. No page waits for it. */
export function useDisclaimer() {
  const html = ref('')
  const { status, load } = useLoad(async () => {
    const asked = $mallR386.queryRawMaterialDisclaimer()
    html.value = (await ifAny(asked, ({ data }) => data, silently))?.enContent ?? ''
  })
  void load()
  return reactive({ html, status, load })
}
