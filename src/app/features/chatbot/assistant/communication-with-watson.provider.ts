import { Injectable, inject } from '@angular/core';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { environment } from '@env';
import { EndPointId } from '@app/shell/http/endpoints';
import { ResourceClient } from '@app/shell/http/resource-client';
import {
  CHAT_HISTORY_API,
  CHAT_HISTORY_ID,
  COMMUNICATON_WITH_WATSON_API,
  COMMUNICATON_WITH_WATSON_ID,
  REPORT_TO_WATSON_API,
  REPORT_TO_WATSON_ID,
} from '@app/shell/http/resource-paths';
import { within } from '@app/shell/within';
import { ChatHistoryModel, readChatHistory } from './chat-history.model';
import { WatsonReportRequestModel, WatsonRequestModel, WatsonResponseModel } from './watson.model';

const endpoint = EndPointId.MICROSERVICES_OPENAPI;

/** A request that the app cancels never settles, and the chat would wait for ever. */
const inTime = <T>(request: Promise<T>) => within(environment.env.apiRestDefaultTimeout + 1000, request);

/** The virtual assistant, which also keeps the history of the conversation. */
@Injectable({ providedIn: 'root' })
export class CommunicationWithWatsonProvider {
  private readonly resource = inject(ResourceClient);
  private readonly headers = injectApiLayerHeaders();

  /** The last `numMessages` messages before `timestamp`, in milliseconds. */
  getData(numMessages: string, timestamp: string): Promise<ChatHistoryModel> {
    return inTime(
      this.resource.get({
        serviceId: CHAT_HISTORY_ID,
        path: CHAT_HISTORY_API,
        query: { numMessages, timestamp },
        endpoint,
        headers: this.headers(),
        useCache: false,
        retries: 0,
        read: readChatHistory,
      }),
    );
  }

  postCommunicationWitWatson(request: WatsonRequestModel): Promise<WatsonResponseModel> {
    return inTime(
      this.resource.post({
        serviceId: COMMUNICATON_WITH_WATSON_ID,
        path: COMMUNICATON_WITH_WATSON_API,
        endpoint,
        headers: this.headers(),
        body: request.toJson(),
        mock: { suffix: 'Post_', delay: 2500, remote: true },
        read: (body) => new WatsonResponseModel(body),
      }),
    );
  }

  postReportToWatson(report: WatsonReportRequestModel): Promise<void> {
    return this.resource.post({
      serviceId: REPORT_TO_WATSON_ID,
      path: REPORT_TO_WATSON_API,
      endpoint,
      headers: this.headers(),
      body: report.toJson(),
    });
  }
}
