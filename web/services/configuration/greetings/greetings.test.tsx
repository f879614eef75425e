/*
 * Checks what creating and updating a greeting send to the service and leave in the cache.
 * Creation is tried with and without a cached list, and with a greeting that can't be read back.
 * Updates run with and without the opened greeting, which turns on the merge with a colleague's
 * changes. The cache is emptied before each test, because a leftover list or greeting would change
 * the outcome.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { TextConflictError } from "@/foundation/query/text-conflict-error";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { runMutation } from "@/testing/run-mutation";
import { createGreeting } from "./greetings.create";
import { greetingQuery } from "./greetings.get";
import { greetingsQuery } from "./greetings.list";
import type { GreetingRule, NewGreeting } from "./greetings.types";
import { useUpdateGreeting } from "./greetings.update";

mockToken();

const create: NewGreeting = { name: "Spring sale", group: 0, active: true, rules: [], properties: {} };
/**
 * The name differs from the one sent, so a test can tell what was read back from what was sent.
 */
const stored = { ...create, id: 7, name: "Spring sale (stored)" };

const attempt = { current: undefined };

beforeEach(() => queryClient().clear());

test("a new greeting is kept as the service has stored it, at the end of the list", async () => {
  mockService({ create_greeting: { id: 7 }, get_greeting: stored, list_greetings: { greetings: [] } });
  // The mocked list is empty, so 3 can only come from this cached list, to which 7 is then added.
  greetingsQuery.set([3]);
  await expect(createGreeting(create, attempt)).resolves.toEqual(stored);
  expect(greetingsQuery.read()).toEqual([3, 7]);
  expect(greetingQuery.read(7)).toEqual(stored);
});

test("a new greeting doesn't create a partial list when none is cached", async () => {
  // Greeting 8 is known to the service alone: if creation had started a list of its own, `ensure`
  // could answer with 7 only.
  mockService({ create_greeting: { id: 7 }, get_greeting: stored, list_greetings: { greetings: [stored, { id: 8 }] } });
  await createGreeting(create, attempt);
  await expect(greetingsQuery.ensure()).resolves.toEqual([7, 8]);
});

test("a changed greeting is read back", async () => {
  const requests = mockService({ update_greeting: {}, get_greeting: stored });
  greetingQuery.set(7, { ...create, id: 7 });
  // Without `opened` nothing is fetched for a merge, so the update is the first request.
  await runMutation(useUpdateGreeting, { greetingId: 7, update: { name: "Summer sale" } });
  expect(requests[0]?.body).toEqual({ id: 7, name: "Summer sale" });
  expect(greetingQuery.read(7)).toEqual(stored);
});

test("a changed greeting keeps the conditions and settings that a colleague has saved since it was opened", async () => {
  const placeholder: GreetingRule = {
    type: "visit_time_page",
    condition: "and",
    operator: "greater_or_equal",
    value: "0",
  };
  const url: GreetingRule = { type: "url_current", condition: "or", operator: "contains", value: "/sale" };
  // With 30 instead of 0 this is a real rule, no longer the placeholder for "everybody".
  const theirs = { ...placeholder, value: "30" };
  const opened = { ...create, rules: [{ ...placeholder, id: 1 }], properties: { "greeting-message_text": "Hello" } };
  const requests = mockService({
    update_greeting: {},
    get_greeting: { ...opened, id: 7, rules: [{ ...theirs, id: 2 }], properties: { ...opened.properties, addon: "" } },
  });
  // The placeholder is left out of the comparison, so the opened greeting counts as having no
  // rules. The colleague's rule and the URL rule are then both additions, and both are kept.
  const update = { ...opened, rules: [url], properties: { "greeting-message_text": "Hi" } };
  await runMutation(useUpdateGreeting, { greetingId: 7, update, opened });
  // Unchanged fields such as `name` are not sent, nor are the rule ids. `addon` comes from the
  // stored properties, since the user never touched it.
  expect(requests.find(({ url }) => url.endsWith("update_greeting"))?.body).toEqual({
    id: 7,
    rules: [theirs, url],
    properties: { "greeting-message_text": "Hi", addon: "" },
  });
});

test("a greeting that a colleague has stopped starts again only once the user knows of it", async () => {
  const requests = mockService({ update_greeting: {}, get_greeting: { ...create, id: 7, active: false } });
  const save = () => runMutation(useUpdateGreeting, { greetingId: 7, update: create, opened: create });
  // It was opened as active but is stored as stopped, so the first save is refused before an
  // update is sent. The same save then passes, as the user has been told.
  await expect(save()).rejects.toThrow(TextConflictError);
  await save();
  // `active` is the one field that differs from the stored greeting, so it is sent alone.
  expect(requests.filter(({ url }) => url.endsWith("update_greeting")).map(({ body }) => body)).toEqual([
    { id: 7, active: true },
  ]);
});

test("a greeting that can't be read back still counts as created", async () => {
  // `get_greeting` has no answer here, which makes reading back fail.
  mockService({ create_greeting: { id: 7 }, list_greetings: { greetings: [] } });
  greetingsQuery.set([3]);
  await expect(createGreeting(create, attempt)).resolves.toEqual({ ...create, id: 7 });
  expect(greetingsQuery.read()).toEqual([3, 7]);
  // The cached greeting holds the values sent, so the list is marked stale for a later read to
  // fetch the stored ones.
  expect(queryClient().getQueryState(greetingsQuery.key)?.isInvalidated).toBe(true);
});
