/*
 * Reads and saves a team's privacy notice, which is kept as two group properties: a flag and an
 * encoded text. Reading picks both out of a group's properties and decodes the text. Saving first
 * rebases the edits on the stored notice if the opened one is given, then encodes and sends them
 * and invalidates the group's cached properties. Both ways use the agent application's client id
 * as the namespace.
 */
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { ClientType, getClientId } from "../properties/client-types";
import { propertiesClient } from "../properties/properties.instance";
import { groupPropertiesQuery, invalidateGroupProperties } from "../properties/properties.list-groups";
import {
  type GroupProperties,
  type GroupPropertiesRequest,
  type GroupPropertiesUpdate,
  PropertyNamespace,
} from "../properties/properties.types";
import { PrivacyNoticePropertyName } from "../properties/property-names";
import { decodePrivacyNotice, encodePrivacyNotice } from "./privacy-notice-text";

export interface PrivacyNotice {
  isEnabled: boolean;
  message: string;
}

/** Undefined in an environment without the agent application. */
export const getPrivacyNoticeNamespace = (): string | undefined => getClientId(ClientType.AGENT_APP);

/**
 * The request needs some namespace even where the agent application has none. What the fallback
 * returns is not read as a notice, because `readPrivacyNotice` looks only under the application's
 * own namespace.
 */
export const privacyNoticeRequest = (groupId: number): GroupPropertiesRequest => ({
  group_id: groupId,
  namespace: getPrivacyNoticeNamespace() ?? PropertyNamespace.Quintaro,
  name_prefix: "privacy_policy.",
});

/**
 * A missing group, namespace or property gives a disabled notice with an empty message. Only the
 * boolean true enables it; a text such as "true" doesn't.
 */
export function readPrivacyNotice(group: GroupProperties | undefined): PrivacyNotice {
  const namespace = getPrivacyNoticeNamespace();
  const values = namespace ? group?.properties[namespace] : undefined;
  const text = values?.[PrivacyNoticePropertyName.TEXT];
  return {
    isEnabled: values?.[PrivacyNoticePropertyName.ENABLED] === true,
    message: typeof text === "string" ? decodePrivacyNotice(text) : "",
  };
}

/**
 * Only undefined counts as unchanged: `{ message: "" }` still sends an empty text, which clears
 * the notice, and leaves the flag out.
 */
function toPrivacyNoticeUpdate(groupId: number, changes: Partial<PrivacyNotice>): GroupPropertiesUpdate {
  const namespace = getPrivacyNoticeNamespace();
  if (!namespace) throw new Error("Privacy notice namespace is not available in this environment");
  const { isEnabled, message } = changes;
  const values = {
    ...(isEnabled !== undefined && { [PrivacyNoticePropertyName.ENABLED]: isEnabled }),
    ...(message !== undefined && { [PrivacyNoticePropertyName.TEXT]: encodePrivacyNotice(message) }),
  };
  return { group_id: groupId, properties: { [namespace]: values } };
}

interface PrivacyNoticeUpdate {
  groupId: number;
  update: Partial<PrivacyNotice>;
  /**
   * The message that the editing started from. Without it the update is sent as it is, with no
   * comparison to the stored notice.
   */
  opened?: Pick<PrivacyNotice, "message">;
}

export const useUpdatePrivacyNotice = createMutationHook({
  async mutationFn({ groupId, update, opened }: PrivacyNoticeUpdate) {
    const fetchStored = async () => readPrivacyNotice(await groupPropertiesQuery.fetch(privacyNoticeRequest(groupId)));
    // Stored texts have no surrounding spaces.
    const openedNotice = opened && { message: opened.message.trim() };
    const changes = openedNotice ? await rebaseUpdate(openedNotice, update, fetchStored, groupId) : update;
    const request = toPrivacyNoticeUpdate(groupId, changes);
    await unwrap(propertiesClient().updateGroup(request));
    return request;
  },
  // The mutation returns its request, so the group and the namespaces to invalidate are the ones
  // that were sent.
  onSuccess: ({ group_id, properties }) => invalidateGroupProperties([group_id], Object.keys(properties)),
});
