import { computed, ref } from 'vue'
import { getFullDate } from '@/common/dates'
import { showActionSheet } from '@/host/dialogs'
import { choosePictures, previewImage } from '@/host/files'
import { onPageShow } from '@/host/pageHooks'
import { getStored, setStored } from '@/host/storage'
import { $store } from '@/store'
import { preparePicture } from './preparePicture'
import { avatars } from './uploads'
import { useUpload } from './useUpload'

/** The signed-in member's picture, and what a tap on it offers: to look at it, to choose another. */
export function useAvatar() {
  // The address changes once a day and with each new picture, or the phone would keep the old one.
  const day = ref(getFullDate())
  const changedAt = ref(getStored<number>('avatarChangedAt') ?? '')
  onPageShow(() => (day.value = getFullDate()))

  const address = computed(() => {
    const { userId } = $store.userInfo
    return userId ? `${avatars().addressOf(userId)}&t=${day.value}${changedAt.value}` : ''
  })

  const { start: choose, progress } = useUpload({
    // The phone itself asks whether it may take pictures; a question before would cost the tap.
    choose: choosePictures,
    service: avatars,
    prepare: preparePicture,
    mask: '上传照片中',
    sent: () => setStored('avatarChangedAt', (changedAt.value = Date.now())),
  })

  async function offer() {
    const chosen = await showActionSheet(['查看我的头像', '选择图片'])
    if (chosen === 0 && address.value) await previewImage([address.value])
    if (chosen === 1) await choose()
  }

  return { address, progress, offer }
}
