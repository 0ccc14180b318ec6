/*
 * Checks what the publishing form sends and how it finds a position. A record goes through
 * `newForm` or `storedForm` and then `sentProject`, while the map service is replaced by promises
 * that the test answers by hand.
 */
import { expect, test, vi } from 'vitest'
import { $mallR386 } from '@/services/market'
import { locatorOf } from './locator'
import { newForm, sentProject, storedForm } from './projectRecord'

// The second area code leads the number. Where it is missing or 000000, 580100 takes its place.
test.each([
  [['580000', '580300', '580302'], '580300'],
  [['810000'], '580100'],
  [['810000', '000000'], '580100'],
])('the number of a new project in %j begins with %s', (addList, city) => {
  const { projectNumber } = sentProject({ ...newForm(), addList }, {})
  expect(projectNumber).toMatch(new RegExp(`^${city}0401${new Date().getFullYear()}\\d{4}$`))
})

test('an edit sends back what its form does not show', () => {
  const stored = {
    investAttractProjectId: 7,
    projectNumber: '580100040120260007',
    listingStartTime: '2026-01-05 09:00:00',
    projectDemandFile: 'a.pdf',
    projectDemandFileName: '需求.pdf',
    isDisclaimer: '1',
  }
  expect(sentProject(storedForm(stored), {})).toMatchObject(stored)
})

test('the position is that of the latest address, and none where the map knows none', async () => {
  const answers: ((reply: object) => void)[] = []
  vi.spyOn($mallR386, 'getGeoByLocation').mockImplementation(
    () => new Promise((answer) => answers.push(answer)),
  )
  // The stored address is unchanged at first, so locating it sends no request and keeps the stored
  // position.
  const form = storedForm({ projectAddress: '老路', location: '1,2', lng: '1', lat: '2' })
  const locate = locatorOf(form)
  await locate()
  expect([answers.length, form.lng]).toEqual([0, '1'])

  form.projectAddress = '新路'
  const overtaken = locate()
  form.projectAddress = '无名路'
  // Two calls for one address share a request, which makes two requests in all.
  const latest = Promise.all([locate(), locate()])
  // The latest request is answered first, so the overtaken reply arrives last and must not bring
  // back 3,4.
  answers[1]!({ status: '0', infocode: '30001' })
  answers[0]!({ geocodes: [{ location: '3,4' }] })
  await Promise.all([overtaken, latest])
  expect([answers.length, form.location, form.lng, form.lat]).toEqual([2, '', '', ''])
})
