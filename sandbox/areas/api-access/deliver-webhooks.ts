/*
 * Forwards the backend's pushes to the webhooks registered for them. Each push is matched by
 * action, host and filters, and is then posted to each webhook that is due, without waiting for
 * one before the next. The filters and the additional data both depend on the chat that findChat
 * derives from the push. A failed delivery ends as a warning in the console and isn't repeated.
 */
import { findKey } from "es-toolkit";
import { environments } from "@/foundation/config/sandbox.json";
import type { Backend } from "../../core/backend";
import type { SentPush } from "../../core/pushes";
import { isFields } from "../../core/schemas";
import { toWire } from "../../core/wire";
import type { Workspace } from "../../core/workspace";
import { CHANNEL_CLIENT_IDS } from "../channels/channel-properties";
import { findCustomer, type StoredChat } from "../chats/stored-chat";
import type { StoredWebhook } from "./api-access.state";

/**
 * In milliseconds.
 */
const TIMEOUT = 5000;
/**
 * The hostname of a URL keeps the brackets around an IPv6 address, hence "[::1]".
 */
const LOCAL_HOSTS = ["localhost", "127.0.0.1", "[::1]"];
/**
 * The push's own chatId wins over the id inside the payload. With neither, the text "undefined" is
 * looked up instead of an error being thrown.
 */
function findChat({ chats }: Workspace, { payload, chatId }: SentPush): StoredChat | undefined {
  const ownId = isFields(payload) && isFields(payload.chat) ? payload.chat.id : undefined;
  return chats.get(chatId ?? String(ownId));
}

/**
 * Searches the channels backwards, from client id to channel name. A chat whose source matches
 * none counts as "website".
 */
const getSource = ({ properties }: StoredChat) =>
  findKey(CHANNEL_CLIENT_IDS, (clientId) => clientId === properties.source?.client_id) ?? "website";

/**
 * Undefined when the payload has no event or its author isn't among the chat's users, and then no
 * author_type filter matches.
 */
function getAuthorType({ payload }: SentPush, chat: StoredChat): string | undefined {
  const authorId = isFields(payload) && isFields(payload.event) ? payload.event.author_id : undefined;
  return chat.users.find(({ id }) => id === authorId)?.type;
}

/**
 * All filters that are set must hold. A webhook without filters takes each push of its action,
 * even one without a chat, whereas any filter at all rules out pushes without a chat.
 */
function passesFilters({ filters = {}, agentId }: StoredWebhook, push: SentPush, workspace: Workspace): boolean {
  if (Object.keys(filters).length === 0) return true;
  const chat = findChat(workspace, push);
  if (!chat) return false;
  const { author_type, source_type, only_my_chats, chat_presence: presence = {} } = filters;
  // Users who have left the chat remain in its list, so presence is checked separately.
  const present = chat.users.filter((user) => user.present).map(({ id }) => id);
  const hasAny = (ids: string[]) => ids.some((id) => present.includes(id));
  if (author_type && getAuthorType(push, chat) !== author_type) return false;
  if (source_type && !source_type.includes(getSource(chat))) return false;
  if (only_my_chats && !present.includes(agentId)) return false;
  if (presence.my_bots && !hasAny(workspace.bots.map(({ id }) => id))) return false;
  if (!presence.user_ids) return true;
  // With values, at least one of the users must be present; with exclude_values, none may be. If
  // "a" is present and "b" isn't, values of a and b pass, but exclude_values of a and b don't.
  return "values" in presence.user_ids ? hasAny(presence.user_ids.values) : !hasAny(presence.user_ids.exclude_values);
}

function getAdditionalData({ additional_data: keys = [] }: StoredWebhook, chat: StoredChat | undefined) {
  const values: Record<string, unknown> = { customer: chat && findCustomer(chat), tags: chat?.thread.tags };
  return Object.fromEntries(keys.map((key) => [key, values[key]]));
}

async function deliver(webhook: StoredWebhook, push: SentPush, workspace: Workspace): Promise<void> {
  const { id, action, url, secretKey } = webhook;
  const body = {
    webhook_id: id,
    secret_key: secretKey,
    action,
    organization_id: workspace.organization.organization_id,
    payload: push.payload,
    additional_data: getAdditionalData(webhook, findChat(workspace, push)),
  };
  // Redirects aren't followed, so a local receiver can't pass the request on to another host. An
  // answer with an error status still resolves the fetch; only network errors and the timeout
  // reject it.
  await fetch(url, {
    method: "POST",
    headers: { "Content-Type": "application/json" },
    body: toWire(body, environments.production.origin),
    redirect: "manual",
    signal: AbortSignal.timeout(TIMEOUT),
  });
}

/** Sends the workspace's events to the registered addresses. The sandbox only reaches those on this machine. */
export function deliverWebhooks(backend: Backend): void {
  backend.pushes.subscribe((push) => {
    const { workspace } = backend;
    const due = workspace.webhooks.filter(
      (webhook) =>
        webhook.action === push.action &&
        LOCAL_HOSTS.includes(new URL(webhook.url).hostname) &&
        passesFilters(webhook, push, workspace),
    );
    for (const webhook of due) {
      // Nobody awaits this promise, so without the catch a receiver that is down would cause an
      // unhandled rejection.
      deliver(webhook, push, workspace).catch((error: Error) =>
        console.warn(`The webhook to ${webhook.url} failed: ${error.message}`),
      );
    }
  });
}
