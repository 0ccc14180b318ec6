/// <reference types="vite/client" />

/** The version in package.json. */
declare const APP_VERSION: string

/**
 * Merges with the interface that Vite declares, which works only while this file has no top-level
 * import or export. Vite puts the values into the bundle at build time, where whoever has the app
 * can read them. Each is optional, so code that reads one must handle undefined.
 */
interface ImportMetaEnv {
  readonly VITE_URL_WEB_ROOT?: string
  readonly VITE_URL_IM?: string
  readonly VITE_RISK_WARNING?: string
  /**
   * Text like the others, not a boolean: "false" would count as true in a bare condition, so
   * compare it with a definite text.
   */
  readonly VITE_IS_DEV_MODE?: string
  readonly VITE_DEV_ROOT?: string
  readonly VITE_MAP_AMAP_WEIXIN_KEY?: string
  readonly VITE_MAP_AMAP_ANDROID_KEY?: string
  readonly VITE_MAP_AMAP_WEB_KEY?: string
  /** Joined by ",". */
  readonly VITE_MAP_SERVICE_KEYS?: string
  readonly VITE_SUB_MARKETS?: string
  readonly VITE_MAP_TILE_URL?: string
  readonly VITE_MAP_TILE_LABEL_URL?: string
  readonly VITE_MAP_DEFAULT_CENTER?: string
  readonly VITE_MAP_DEFAULT_PICK_POSITION?: string
  readonly VITE_GEOCODE_TOKEN?: string
  readonly VITE_REVERSE_GEOCODER_ROOT?: string
  readonly VITE_ADDRESS_TIPS_URL?: string
  readonly VITE_PROVINCE_CODE?: string
  readonly VITE_PROVINCE_NAME?: string
  readonly VITE_EXCHANGE_NAME?: string
  readonly VITE_EXCHANGE_SITE?: string
  readonly VITE_EXCHANGE_PHONES?: string
  readonly VITE_SITE_ROOT?: string
  readonly VITE_FINANCE_ADMIN_ROOT?: string
  readonly VITE_FINANCE_FILE_ROOT?: string
  readonly VITE_FOREST_ADMIN_ROOT?: string
  readonly VITE_FOREST_RIGHT_ROOT?: string
  readonly VITE_COMPANION_ROOT?: string
  readonly VITE_COMPANION_APP_URL?: string
  readonly VITE_COMPANION_ANDROID_PACKAGE?: string
  readonly VITE_COMPANION_IOS_SCHEME?: string
  readonly VITE_PERSON_PICTURE?: string
  readonly VITE_TRANSFER_LIST_LOGIN?: string
  readonly VITE_UPLOAD_LOGIN_NAME?: string
  readonly VITE_INQUIRY_LOGIN_NAME?: string
}
