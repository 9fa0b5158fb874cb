/*
 * Builds a JSON file's address from a service id and a suffix, fetches it and hands over the
 * parsed content, after a wait if one is asked for. Both public methods go through one private
 * read.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { firstValueFrom } from 'rxjs';
import { Json } from '../json/read-json';
import { LogsProvider } from '../logs/logs.provider';
import { pause } from '../pause';

/** Answers for services in sample mode: from the samples inside the app, or from the mock server. */
@Injectable({ providedIn: 'root' })
export class MocksProvider {
  private readonly http = inject(HttpClient);
  private readonly logs = inject(LogsProvider);

  async getApiMock(id: string, suffix = '', delay = 0): Promise<Json> {
    const answer = await this.read(`${environment.urlMocks}${id}${suffix}.json`);
    if (delay) await pause(delay);
    return answer;
  }

  async getLocalMock(id: string, suffix = '', delay = 50): Promise<Json> {
    try {
      const sample = await this.read(`assets/mocks/${id}${suffix}.json`);
      this.logs.debugLog('MocksProvider', `getLocalMock OK id: ${id}`);
      // Only a sample that was found is held back; a failed read rejects at once.
      await pause(delay);
      return sample;
    } catch {
      this.logs.debugLog('MocksProvider', `getLocalMock KO id: ${id}`);
      return Promise.reject();
    }
  }

  /**
   * The cause of a failure ends here: callers get a rejection with undefined, whether the file is
   * missing or the connection was lost.
   */
  private read(address: string): Promise<Json> {
    return firstValueFrom(this.http.get(address)).catch(() => Promise.reject());
  }
}
