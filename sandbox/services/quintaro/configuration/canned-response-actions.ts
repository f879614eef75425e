/*
 * Keeps the canned responses of the workspace, some shared and some private to their author.
 * Reading and changing both start from what the caller can see: `findResponse` treats a hidden one
 * as missing, and `requireAuthor` then decides who may change it. `tell` announces what was
 * created or updated to those who may see it. Responses are changed in place, and a deletion
 * replaces the list.
 */
import type { ChatCannedResponseRecord } from "@/services/configuration/canned-responses/canned-responses.types";
import {
  type Fields,
  getNumber,
  getOptionalFlag,
  getOptionalNumber,
  getOptionalNumbers,
  getOptionalObject,
  getOptionalText,
  getOptionalTexts,
  getText,
} from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import type { State } from "../../../workspace/state";
import type { Actions, Caller } from "../actions";
import { isAdmin } from "../permissions";

export function createCannedResponseActions(state: State): Actions {
  const isVisibleTo = ({ is_private, author_id }: ChatCannedResponseRecord, { agent }: Caller) =>
    !is_private || author_id === agent.id;

  function findResponse(body: Fields, caller: Caller): ChatCannedResponseRecord {
    const id = getNumber(body, "id");
    const response = state.workspace.cannedResponses.find((candidate) => candidate.id === id);
    // A private response of somebody else gives the same error as a missing one, so the answer
    // doesn't show that it exists.
    if (!response || !isVisibleTo(response, caller)) throw notFound("Canned response");
    return response;
  }

  function requireAuthor({ author_id }: ChatCannedResponseRecord, { agent }: Caller): void {
    // Runs after `findResponse`, so admins can change the shared responses of others but never
    // reach their private ones.
    if (author_id === agent.id || isAdmin(agent)) return;
    throw new ServiceError("authorization", "Only its author and admins may change it", { status: 403 });
  }

  /** A private response is nobody else's business, so a shared one that turns private is gone for all others. */
  function tell(
    action: "canned_response_created" | "canned_response_updated",
    response: ChatCannedResponseRecord,
  ): void {
    const { id, is_private, author_id } = response;
    // A private response goes to its author alone; a shared one is sent without a limit on
    // receivers.
    state.pushes.send(action, response, is_private ? { agentIds: [author_id] } : undefined);
    // The state before the update isn't known here, so every update of a private response tells
    // the others that it is gone, even if it was private already. A newly created one was never
    // seen by them and needs no such push.
    const isHidden = is_private && action === "canned_response_updated";
    if (isHidden) state.pushes.send("canned_response_deleted", { id }, { exceptId: author_id });
  }

  return {
    get_canned_response: findResponse,

    list_canned_responses(body, caller) {
      // Besides `all`, only `private` is compared: any other value selects the shared responses.
      const visibility = getOptionalText(body, "visibility") ?? "all";
      // Without `group_ids` no team is filtered out. With `[3]`, the responses of team 3 and of
      // team 0 remain.
      const teamIds = getOptionalNumbers(getOptionalObject(body, "filters") ?? {}, "group_ids");
      return state.workspace.cannedResponses.filter(
        (response) =>
          isVisibleTo(response, caller) &&
          (visibility === "all" || response.is_private === (visibility === "private")) &&
          (!teamIds || response.group_id === 0 || teamIds.includes(response.group_id)),
      );
    },

    create_canned_response(body, { agent }) {
      const { cannedResponses } = state.workspace;
      const now = new Date().toISOString();
      // The id is one above the highest: 3 and 7 give 8, and an empty list gives 1 thanks to the
      // 0.
      const response: ChatCannedResponseRecord = {
        id: Math.max(0, ...cannedResponses.map(({ id }) => id)) + 1,
        text: getText(body, "text"),
        tags: getOptionalTexts(body, "tags") ?? [],
        group_id: getOptionalNumber(body, "group_id") ?? 0,
        is_private: getOptionalFlag(body, "is_private") ?? false,
        author_id: agent.id,
        created_at: now,
        modified_at: now,
      };
      cannedResponses.push(response);
      tell("canned_response_created", response);
      return response;
    },

    update_canned_response(body, caller) {
      const response = findResponse(body, caller);
      requireAuthor(response, caller);
      // A missing field keeps its old value. `??` lets `false` and 0 through, so a response can be
      // made shared again or moved to team 0.
      response.text = getOptionalText(body, "text") ?? response.text;
      response.tags = getOptionalTexts(body, "tags") ?? response.tags;
      response.group_id = getOptionalNumber(body, "group_id") ?? response.group_id;
      response.is_private = getOptionalFlag(body, "is_private") ?? response.is_private;
      response.modified_at = new Date().toISOString();
      tell("canned_response_updated", response);
      return response;
    },

    delete_canned_response(body, caller) {
      const response = findResponse(body, caller);
      requireAuthor(response, caller);
      const { workspace } = state;
      // Compares the objects themselves, which works because `findResponse` returns the stored
      // one.
      workspace.cannedResponses = workspace.cannedResponses.filter((other) => other !== response);
      state.pushes.send("canned_response_deleted", { id: response.id });
    },
  };
}
