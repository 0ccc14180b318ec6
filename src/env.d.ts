/// <reference types="vite/client" />

/** The version in package.json. */
declare const APP_VERSION: string

interface ImportMetaEnv {
  readonly VITE_URL_WEB_ROOT?: string
  readonly VITE_URL_IM?: string
  readonly VITE_IS_DEV_MODE?: string
  readonly VITE_DEV_ROOT?: string
  readonly VITE_MAP_AMAP_WEIXIN_KEY?: string
  readonly VITE_MAP_AMAP_ANDROID_KEY?: string
  readonly VITE_MAP_AMAP_WEB_KEY?: string
}
