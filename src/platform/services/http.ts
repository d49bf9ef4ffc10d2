import { joinBytes } from '../joinBytes';
import { clock } from './Clock';
import { own } from './owned';

/** What came back, or why nothing did; `isPassing` when nobody could answer and the next try may help. Requests never throw. */
export type Result<T> = { ok: true; value: T } | { ok: false; error: string; isPassing?: boolean };

export interface HttpOptions {
  method?: 'GET' | 'POST';
  headers?: Record<string, string>;
  body?: BodyInit;
  priority?: RequestPriority;
  cache?: RequestCache;
  /** Milliseconds without any news after which the request is given up; 30 seconds by default. */
  timeout?: number;
  /** How often it is asked as long as nobody answers; once by default. */
  tries?: number;
}

/** For what only asks: one request that is lost on its way decides nothing. */
export const TRIES = 3;
/** Milliseconds until the next try. */
const AGAIN_AFTER = 1000;

/** Fetches by HTTP. */
export class Http {
  private readonly ready = new Map<string, Uint8Array>();

  constructor(private readonly fetch: (url: string, init: RequestInit) => Promise<Response>) {}

  /** The next request for this address gets these bytes, and loads nothing. */
  prepare(url: string, bytes: Uint8Array): void {
    this.ready.set(url, bytes);
  }

  text(url: string, options?: HttpOptions): Promise<Result<string>> {
    return this.request(url, options, (response) => response.text());
  }

  json<T = unknown>(url: string, options?: HttpOptions): Promise<Result<T>> {
    return this.request(url, options, (response) => response.json() as Promise<T>);
  }

  bytes(url: string, options?: HttpOptions): Promise<Result<Uint8Array>> {
    return this.request(url, options, async (response) => new Uint8Array(await response.arrayBuffer()));
  }

  /**
   * A file as `read` understands it. One that can't be read may have come half, while the web server was being filled: the
   * browser would keep it so, and is passed over.
   */
  file<T>(
    url: string,
    read: (response: Response) => Promise<T>,
    options: HttpOptions = {},
  ): Promise<Result<T>> {
    return this.request(url, options, async (response) => {
      try {
        return await read(response);
      } catch {
        const whole = await this.request(url, { ...options, tries: 1, cache: 'reload' }, read);
        if (whole.ok) return whole.value;
        throw new Error(whole.error);
      }
    });
  }

  private async request<T>(
    url: string,
    { tries = 1, ...options }: HttpOptions = {},
    read: (response: Response) => Promise<T>,
  ): Promise<Result<T>> {
    let result = await this.ask(url, options, read);
    for (let left = tries - 1; left > 0 && !result.ok && result.isPassing; left--) {
      await new Promise<void>((done) => clock.after(AGAIN_AFTER, done));
      result = await this.ask(url, options, read);
    }
    return result;
  }

  private async ask<T>(
    url: string,
    { timeout = 30_000, ...init }: HttpOptions,
    read: (response: Response) => Promise<T>,
  ): Promise<Result<T>> {
    const abort = new AbortController();
    let error = '';
    let cancel = (): void => {};
    const wait = (): void => {
      cancel();
      cancel = clock.after(timeout, () => {
        error = `no answer within ${timeout} ms`;
        abort.abort();
      });
    };
    wait();
    try {
      const ready = this.ready.get(url) as Uint8Array<ArrayBuffer> | undefined;
      this.ready.delete(url);
      const response = ready ? new Response(ready) : await this.fetch(url, { ...init, signal: abort.signal });
      if (!response.ok) {
        const error = `${response.status} ${response.statusText}`.trim();
        return { ok: false, error, ...(response.status >= 500 && { isPassing: true }) };
      }
      return { ok: true, value: await read(await arrived(response, wait)) };
    } catch (reason) {
      error ||= reason instanceof Error ? reason.message : String(reason);
      return { ok: false, error, isPassing: true };
    } finally {
      cancel();
    }
  }
}

/** Waits for the whole answer. A large file takes its time on a slow line: `heard` runs whenever a piece of it comes. */
async function arrived(response: Response, heard: () => void): Promise<Response> {
  const reader = response.body?.getReader?.();
  if (!reader) return response;
  const pieces: Uint8Array[] = [];
  for (let next = await reader.read(); !next.done; next = await reader.read()) {
    pieces.push(next.value);
    heard();
  }
  // A blob would lie in another process of the browser, and be fetched from there.
  return new Response(joinBytes(pieces));
}

export const http = new Http((url, init) => fetch(url, init));

/** The callback form that windows use: the reply's text, or nothing when the request failed. It ends with the receiver. */
export const HttpRequest = {
  request(url: string, callback: (text?: string) => void, receiver?: object, tries = 1): void {
    let wanted = true;
    const untie = receiver && own(receiver, () => (wanted = false));
    void http.text(url, { tries }).then((result) => {
      untie?.();
      if (wanted) callback.call(receiver, result.ok ? result.value : undefined);
    });
  },
};
