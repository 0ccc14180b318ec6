/** Asks for permissions of the phone, and tells the member why while the phone asks. */
import { hideToast, showDialog, showToast } from '../host/dialogs'
import { permissionState, requestPermission } from '../host/permissions'
import { getStored, setStored } from '../host/storage'

const REASON =
  '在使用项目发布、金融服务、完善资料、上传头像等功能时,需要相机拍摄并上传图片或者其他证明类的文件照片。'

interface Explanation {
  title: string
  /** Remembers that the member has been asked: the phone asks only once. */
  askedKey?: string
}

const explanations: Record<string, Explanation> = {
  CAMERA: { title: '手机相机权限申请说明', askedKey: 'isCameraApply' },
  WRITE_EXTERNAL_STORAGE: { title: '手机媒体权限申请说明', askedKey: 'isStorageApply' },
  READ_EXTERNAL_STORAGE: { title: '手机媒体权限申请说明' },
}

/** Whether the app may use what "CAMERA" or another name stands for. */
export async function requestPermissionOne(name: string): Promise<boolean> {
  if ((await permissionState(name)) === 'authorized') return true
  const explanation = explanations[name]
  if (!explanation) {
    void showDialog({ content: '没有设置这个权限', showCancel: false })
    return Promise.reject(false)
  }
  const { title, askedKey } = explanation
  if (askedKey && getStored(askedKey)) return false

  showToast(`${title}：${REASON}`, { duration: 0 })
  try {
    const granted = await requestPermission(name)
    if (askedKey) setStored(askedKey, true)
    return granted
  } catch (failure) {
    console.log('申请权限错误:', failure)
    return false
  } finally {
    hideToast()
  }
}

/** Asks for one after the other; the answers come in the order of the names. */
export async function requestPermissionAll(names: string[]): Promise<boolean[]> {
  const answers: boolean[] = []
  // oxlint-disable-next-line no-await-in-loop -- two questions of the phone must not meet
  for (const name of names) answers.push(await requestPermissionOne(name))
  return answers
}
