import { afterEach, beforeEach, expect, test } from 'vitest';
import { carriers } from '../engine/net/carriers';
import type { HttpAnswer, HttpRequest } from '../engine/net/fetchText';
import { clock } from '../engine/time/Clock';
import { Http } from './Http';
import { parts } from './parts';
import { TaReport } from './TaReport';

const realHttp = carriers.http;
const requests: HttpRequest[] = [];
let answers: (HttpAnswer | Error | 'never')[] = [];

beforeEach(() => {
  parts.App = { CODE: 1 };
  carriers.http = (request) => {
    requests.push(request);
    const answer = answers.shift()!;
    if (answer === 'never') return new Promise(() => {});
    return answer instanceof Error ? Promise.reject(answer) : Promise.resolve(answer);
  };
});
afterEach(() => {
  carriers.http = realHttp;
  clock.clear();
  requests.length = 0;
});

test.each([
  ['{"code":0}', { code: 0 }],
  ['ok', 'ok'],
  ['', 'success'],
])('Http.get gives the answer "%s" as JSON or text', async (text, result) => {
  answers = [{ status: 200, text }];
  expect(await Http.get('http://a/b')).toEqual(result);
});

test('Http reports every failed attempt, without query and body', async () => {
  const client = TaReport.init();
  answers = [{ status: 500, text: 'x' }, new Error('http://a/b?key=1'), 'never'];
  const failure = Http.post('http://a/b?key=1', 'key=2', true, 3000, 2).catch(String);
  await clock.pass(2999);
  expect(requests).toHaveLength(3);
  await clock.pass(1);
  expect(await failure).toBe('time out url:http://a/b');
  expect(client.events.map(({ name, properties }) => [name, properties.extData])).toEqual([
    ['report_TA', 'state:500 url:http://a/b'],
    ['report_TA', 'state:network error url:http://a/b'],
    ['report_TA', 'state: timeout url:http://a/b'],
  ]);
  expect(requests[0]).toMatchObject({ method: 'POST', body: 'key=2', timeout: 3000 });
});

test('Http makes two attempts of 10 seconds each by default', async () => {
  answers = [
    { status: 500, text: '' },
    { status: 503, text: '' },
    { status: 200, text: '' },
  ];
  await expect(Http.get('http://a/b', true, -1)).rejects.toThrow(/^state:503 url:http:\/\/a\/b$/);
  expect(requests.map(({ timeout }) => timeout)).toEqual([10_000, 10_000]);
});

test.each([
  ['http://[::1]:80/喵 😀?a=b&c=/%', 'http://[::1]:80/%E5%96%B5%20%F0%9F%98%80?a=b&c=/%25'],
  ['http://a/?t=%2B%26%25&u=100%25', 'http://a/?t=%2B%26%25&u=100%25'],
])('Http escapes the address %s', async (address, sent) => {
  answers = [{ status: 200, text: '' }];
  await Http.get(address);
  expect(requests[0].address).toBe(sent);
});
