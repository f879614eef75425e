import { omit } from "es-toolkit";
import { rebaseUpdate } from "@/foundation/changes/rebase-update";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { greetingQuery } from "./greetings.get";
import { greetingsClient } from "./greetings.instance";
import { greetingsQuery } from "./greetings.list";
import type { GreetingRule, NewGreeting } from "./greetings.types";

/** Of these a greeting has one rule each. */
const SINGLE_RULES: GreetingRule["type"][] = ["visit_time_page", "visit_time_site", "visits_number", "is_mobile"];

/** Stands for "everybody" in a greeting without other rules, which the service would refuse. */
const isPlaceholder = ({ type, value }: GreetingRule) => type === "visit_time_page" && Number(value) === 0;

/** What a rule says. The service adds a variable's name and value to what it was sent. */
function describeRule({ type, operator, value, urls = [], session_field = {}, ...rule }: GreetingRule): string {
  const [name, wanted] = Object.entries(session_field)[0] ?? [rule.variable_name, rule.variable_value];
  return JSON.stringify([type, operator, urls.map((page) => [page.url, page.operator]), name, wanted ?? value]);
}

/** Every save gives the rules new ids, so they are told apart by what they say. The message is in one of two fields. */
const toComparable = ({ rules, ...fields }: Partial<NewGreeting>) => ({
  ...fields,
  message: JSON.stringify([fields.rich_message, fields.properties?.["greeting-message_text"]]),
  rules: rules
    ?.filter((rule) => !isPlaceholder(rule))
    .map((stored) => {
      const rule: GreetingRule = omit(stored, ["id"]);
      return { id: SINGLE_RULES.includes(rule.type) ? rule.type : describeRule(rule), rule };
    }),
});

async function rebaseGreeting(greetingId: number, update: Partial<NewGreeting>, opened: Partial<NewGreeting>) {
  const stored = await greetingQuery.fetch(greetingId);
  // The user is told before an update starts what a colleague has stopped.
  if (update.active) guardText(opened.active, true, stored.active, greetingId);
  const before = toComparable({ ...opened, active: stored.active });
  const changes = await rebaseUpdate(before, toComparable(update), async () => toComparable(stored), greetingId);
  const { rules, ...fields } = omit(changes, ["message"]);
  if (!rules) return fields;
  return { ...fields, rules: rules.length > 0 ? rules.map(({ rule }) => rule) : update.rules };
}

interface GreetingUpdate {
  greetingId: number;
  update: Partial<NewGreeting>;
  opened?: Partial<NewGreeting>;
}

/** Returns the greeting as the service has stored it, or as it was sent when it can't be read back. */
export const useUpdateGreeting = createMutationHook({
  async mutationFn({ greetingId, update: edited, opened }: GreetingUpdate) {
    const update = opened ? await rebaseGreeting(greetingId, edited, opened) : edited;
    await unwrap(greetingsClient().update(greetingId, update));
    const { result: stored, error } = await greetingsClient().get(greetingId);
    if (stored) return stored;
    // The change is made by now: a campaign that has started must not be reported as stopped.
    const cached = greetingQuery.read(greetingId);
    if (!cached) throw error;
    void greetingsQuery.invalidate();
    return { ...cached, ...update };
  },
  onSuccess: (greeting, { greetingId }) => greetingQuery.set(greetingId, greeting),
});
