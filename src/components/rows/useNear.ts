import { onMounted, onUnmounted, ref } from 'vue'

/** Turns true, for good, when an element is less than a screen away from being seen. */
export function useNear(element: () => Element | null, isNearAlready: boolean) {
  const isNear = ref(isNearAlready)
  let observer: IntersectionObserver | undefined

  onMounted(() => {
    const target = element()
    if (isNear.value || !target) return
    observer = new IntersectionObserver(
      (entries) => {
        if (!entries.some(({ isIntersecting }) => isIntersecting)) return
        isNear.value = true
        observer?.disconnect()
      },
      { root: target.closest('.page-scroll'), rootMargin: '100% 0px' },
    )
    observer.observe(target)
  })
  onUnmounted(() => observer?.disconnect())
  return isNear
}
