/** What a phone downloads for a page: few files, since each costs a round trip, and no idle weight. */
import { readFile } from 'node:fs/promises'
import type { Plugin, Rolldown } from 'vite'

/** Patterns of paths below src/components/, or below src/ where they begin with "/". */
function bundle(name: string, ...paths: string[]): Rolldown.CodeSplittingGroup {
  const whole = paths.map((path) => (path.startsWith('/') ? path : `/components/${path}`))
  return { name, test: new RegExp(`/src(${whole.join('|')})`) }
}

/**
 * The blocks that many pages share come in bundles, each fetched once; all else comes with its page.
 * A bundle takes along whatever it imports, unless one above it has that already.
 */
export const bundles: Rolldown.CodeSplittingGroup[] = [
  { name: 'start', tags: ['$initial'] },
  // No more than the sign-in needs, since that is fetched ahead.
  bundle(
    'actions',
    'form/(useSubmit|SubmitButton)',
    'fields/(TickBox|CaptchaField|useCaptcha)',
    'qx/QxInput',
    '/common/(events|pageParams|rules|showModal)',
    '/store/member',
  ),
  bundle('account', '/sections/account/(AccountForm|PasswordSignIn|typedAccount|useRememberMe)'),
  bundle(
    'pages',
    '/services/(market/|recordPages)',
    '/common/(dates|masks|sums)',
    'page/(BelowPage|EmptyNote|Facts|PageFoot|WhenLoaded|useLoad)',
    'list/(?!FilterSheet|IntroCard)',
    'menu/',
    'files/(useUpload|useAvatar|storedFiles|documents)',
  ),
  bundle('swipes', 'page/(Banners|PictureCarousel)'),
  bundle(
    'choices',
    'list/FilterSheet',
    'qx/(QxModal|QxCascader|QxSelect|QxNumberInput)',
    'fields/(FieldRow|ChoiceField|RegionField|TextField)',
    'rows/FormCard',
  ),
  bundle('forms', 'form/', 'rows/', 'fields/(?!Rich)', 'files/'),
]

export function withoutIconFont(): Plugin {
  return {
    name: 'without-icon-font',
    enforce: 'pre',
    load: {
      filter: { id: /vant\/es\/icon\/index\.css$/ },
      handler: () => readFile(new URL('../src/styles/libraryIcons.css', import.meta.url), 'utf8'),
    },
  }
}
