import { Refusal } from '@/common/failures'
import { compressImage, decoded } from '@/host/files'

/** How JPEG, PNG, GIF, BMP, WebP and the HEIF kinds begin. A file's name and type can say anything. */
const PICTURE_START = /^(\xff\xd8\xff|\x89PNG|GIF8|BM|RIFF.{4}WEBP|.{4}ftyp(he|mif1|msf1|avi))/s

/** Makes a picture ready to send. The device's choice only suggests pictures: all else is refused. */
export async function preparePicture(file: File): Promise<File> {
  const start = new Uint8Array(await file.slice(0, 12).arrayBuffer())
  if (PICTURE_START.test(String.fromCharCode(...start))) return compressImage(file)
  // An SVG may begin in many ways, but every browser draws it.
  if (await decoded(file)) return file
  throw new Refusal('只能上传图片')
}
