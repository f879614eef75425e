/*
 * Lists, creates, changes and deletes greetings. `readGreeting` checks what a greeting can't do
 * without and fills in defaults; creating stores its result, while updating uses it only as a
 * check. None of these actions sends a push.
 */
import type { Greeting, NewGreeting } from "@/services/configuration/greetings/greetings.types";
import { type Fields, getNumber, getOptionalFlag, getOptionalNumber, getText, isFields } from "../../../fields";
import { invalid, notFound } from "../../../service-error";
import type { State } from "../../../workspace/state";
import type { Actions } from "../actions";
import { readPage, takePage } from "../paging";
import { takeChanges } from "./take-changes";

const CHANGEABLE = [
  "name",
  "group",
  "active",
  "type",
  "active_from",
  "active_until",
  "rules",
  "rich_message",
  "properties",
] as const;

/** The parts that every greeting needs; the rest is the editor's business. */
function readGreeting(body: Fields): NewGreeting {
  // Only the outer shape is checked, not what is inside the rules or properties.
  if (!Array.isArray(body.rules)) throw invalid("`rules` must be a list");
  if (!isFields(body.properties)) throw invalid("`properties` must be an object");
  // The read values stand after the spread, so they replace the raw ones. Left out, `group`
  // becomes 0 and `active` false.
  return {
    ...takeChanges<Greeting>(body, CHANGEABLE),
    name: getText(body, "name"),
    group: getOptionalNumber(body, "group") ?? 0,
    active: getOptionalFlag(body, "active") ?? false,
  } as NewGreeting;
}

export function createGreetingActions(state: State): Actions {
  function findGreeting(body: Fields): Greeting {
    const id = getNumber(body, "id");
    const greeting = state.workspace.greetings.find((candidate) => candidate.id === id);
    if (!greeting) throw notFound("Greeting");
    return greeting;
  }

  return {
    list_greetings(body) {
      // Gives 25 greetings at a time by default.
      const { items, next_page_id } = takePage(state.workspace.greetings, readPage(body), { defaultLimit: 25 });
      return { greetings: items, next_page_id };
    },
    get_greeting: findGreeting,
    create_greeting(body) {
      const { greetings } = state.workspace;
      // One above the highest id: 1 and 4 give 5, and the first greeting gets 1.
      const id = Math.max(0, ...greetings.map((greeting) => greeting.id)) + 1;
      greetings.push({ ...readGreeting(body), id });
      return { id };
    },
    update_greeting(body) {
      const greeting = findGreeting(body);
      // The request may hold just a few fields, so it is laid over the stored greeting and the
      // whole is checked. The result is dropped; the call is there to throw before anything is
      // changed.
      readGreeting({ ...greeting, ...body });
      // Takes only what the request itself holds, so the defaults of `readGreeting` don't
      // overwrite stored values.
      Object.assign(greeting, takeChanges<Greeting>(body, CHANGEABLE));
    },
    delete_greeting(body) {
      const greeting = findGreeting(body);
      const { workspace } = state;
      workspace.greetings = workspace.greetings.filter((other) => other !== greeting);
    },
  };
}
