/*
 * Maps the campaign operations, including their phone numbers and supporting documents, to
 * requests on the shared SMS client. Documents live under a separate `documents/campaigns` path
 * and are uploaded without naming a campaign.
 */
import { pathSegment } from "@/foundation/http/join-url";
import { smsClient } from "../sms.instance";
import type { SmsCampaign, SmsCampaignDocument, SmsCampaignPayload } from "./registration.types";

const at = (id: string) => `campaigns/${pathSegment(id)}`;

export const smsCampaignsClient = {
  create: (json: SmsCampaignPayload) => smsClient().post<SmsCampaign>("campaigns", { json }),
  list: () => smsClient().get<{ campaigns: SmsCampaign[] }>("campaigns"),
  get: (id: string) => smsClient().get<SmsCampaign>(at(id)),
  update: (id: string, json: SmsCampaignPayload) => smsClient().put<SmsCampaign>(at(id), { json }),
  delete: (id: string) => smsClient().delete(at(id)),
  // The body is optional, and the answer is read as text, not as a campaign.
  register: (id: string, json?: object) =>
    smsClient().post<string>(`${at(id)}/register`, { json, responseType: "text" }),
  addNumbers: (id: string, json: { numberKeys: string[] }) => smsClient().post(`${at(id)}/add-numbers`, { json }),
  removeNumbers: (id: string, json: { numberKeys: string[] }) => smsClient().post(`${at(id)}/remove-numbers`, { json }),
  // Reuses `at`, so the id "a1" gives `documents/campaigns/a1`.
  getDocumentMetadata: (id: string) => smsClient().get<SmsCampaignDocument>(`documents/${at(id)}`),
  uploadDocument(file: File, onProgress?: (progress: ProgressEvent) => void) {
    // The file travels as multipart form data under the field name `document`, hence `body` here
    // where the other calls pass `json`.
    const body = new FormData();
    body.append("document", file);
    return smsClient().post<SmsCampaignDocument>("documents/campaigns", { body, onProgress });
  },
};
