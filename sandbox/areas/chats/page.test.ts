/*
 * Runs the page's real clients and caches against the sandbox and checks that changes made
 * elsewhere arrive in them. A colleague or a customer acts through direct calls to the sandbox,
 * and the tests then wait until the page's caches show the result. Each test starts with a fresh
 * visitor and a running chat session, which the setup also ends.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { chatsClient } from "@/services/agent-chat/chats/chats.instance";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { customersClient } from "@/services/agent-chat/customers/customers.instance";
import { readThreadEvents } from "@/services/agent-chat/threads/thread-events";
import { getThreadsRequest, threadListOptions } from "@/services/agent-chat/threads/thread-lists";
import {
  cannedResponseQuery,
  cannedResponsesQuery,
} from "@/services/configuration/canned-responses/canned-responses.get";
import { cannedResponsesClient } from "@/services/configuration/canned-responses/canned-responses.instance";
import { customerPropertiesClient } from "@/services/customer-data/customer-properties.instance";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { mergedCustomersKeys } from "@/services/customer-data/merged-customers.keys";
import { startAgentChatSession } from "@/services/push/start-agent-chat-session";
import { partOf } from "@/testing/part-of";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

vi.mock(import("@/services/notifications/sound-player.instance"), () => ({
  addSoundElements: vi.fn(),
  // Only `emit` is provided, so code under test that uses more of the player would fail here.
  soundPlayer: () => partOf({ emit: vi.fn() }),
}));

const sandbox = putPageOnSandbox();
const TOM = "tom.becker@birchandbloom.example";

/** What a colleague does in another window. */
const act = async (path: string, body: unknown) =>
  (await sandbox.call(`/services/${path}`, body, { token: await sandbox.signIn(TOM) })).body;
/**
 * Returns the body even when the call is refused, so a test can look at the error in it.
 */
const configure = (action: string, body: unknown) => act(`quintaro/v3.5/configuration/action/${action}`, body);

let customerId: string;
beforeEach(async () => {
  // The visitor's id is kept for the tests, which read and change this customer.
  customerId = (await sandbox.call("/sandbox/visitors", { url: "https://birchandbloom.example/", name: "Ada" })).body
    .customer_id;
  // Starting the session returns its own clean-up, which runs when the test ends, whether it
  // passed or not.
  onTestFinished(startAgentChatSession());
  // Waits until the session has brought the customer into the cache, since tests read from there
  // at once. Connecting may take longer than the default second of `waitFor`, hence the higher
  // limit.
  await vi.waitFor(() => expect(readCustomer(customerId)?.name).toBe("Ada"), 5000);
});

test("a colleague's canned responses come and go, private ones unseen", async () => {
  const show = () => cannedResponsesQuery.ensure({ visibility: "all", filters: { group_ids: [0] } });
  // Loads the list before anything changes, so that the later checks are about a list the page
  // already holds.
  await show();
  const response = await configure("create_canned_response", { text: "Back in a minute." });
  await vi.waitFor(() => expect(cannedResponseQuery.read(response.id)?.text).toBe("Back in a minute."));
  expect(await show()).toContain(response.id);
  await configure("update_canned_response", { id: response.id, is_private: true });
  // Once private, the colleague's response must vanish from the page, both as a single entry and
  // from the list.
  await vi.waitFor(() => expect(cannedResponseQuery.read(response.id)).toBeUndefined());
  expect(await show()).not.toContain(response.id);

  const { result: mine } = await cannedResponsesClient().create({ text: "Just for me", is_private: true });
  const id = mine?.id ?? 0;
  await vi.waitFor(() => expect(cannedResponseQuery.read(id)).toEqual(mine));
  // The other way round, the page's private response looks to the colleague as if it didn't exist,
  // rather than forbidden.
  expect(await configure("get_canned_response", { id })).toMatchObject({ error: { type: "not_found" } });
});

test("customer fields, their values and the segments that follow from them reach every window", async () => {
  const [company] = await customerPropertyDefinitionsQuery.ensure();
  // Puts a bare entry with just an id into the cache; the test later expects the email and the
  // properties to have been merged into it.
  queryClient().setQueryData(mergedCustomersKeys.getCustomer(customerId), { id: customerId });
  const definition = await act("ruxo/cdp/v1/create_customer_property_definition", { name: "Balcony", type: "bool" });
  await vi.waitFor(async () => expect(await customerPropertyDefinitionsQuery.ensure()).toContainEqual(definition));

  const setValue = (id: string, value: unknown) =>
    act("ruxo/cdp/v1/set_customer_properties_values", { customer_id: customerId, properties: { [id]: value } });
  await setValue(definition.id, true);
  await setValue(company?.id ?? "", "Moss Ltd");
  await customersClient().update({ id: customerId, email: "ada@example.com" });
  // Memberships are never set by the test. They have to follow from the values and the email, and
  // reach the page with the customer.
  await vi.waitFor(() =>
    expect(readCustomer(customerId)?.segment_memberships).toMatchObject([
      { segment_id: 1, is_member: true },
      { segment_id: 2, is_member: false },
    ]),
  );
  // Null removes a value. The exact comparison below proves it, as only the company's value may be
  // left.
  await setValue(definition.id, null);
  const properties = { [company?.id ?? ""]: { value: "Moss Ltd" } };
  await vi.waitFor(() => expect(readCustomer(customerId)?.customer_properties).toEqual(properties));
  expect(queryClient().getQueryData(mergedCustomersKeys.getCustomer(customerId))).toMatchObject({
    email: "ada@example.com",
    customer_properties: properties,
  });

  // This time the page itself makes the change, and its own cached list has to follow.
  await customerPropertiesClient().deleteDefinition({ id: definition.id });
  await vi.waitFor(async () => expect(await customerPropertyDefinitionsQuery.ensure()).not.toContainEqual(definition));
});

test("fields keep their format, and no two have one name", async () => {
  const { createDefinition, updateDefinition, setValues } = customerPropertiesClient();
  const { result } = await createDefinition({
    name: "Size",
    type: "string",
    type_configuration: { allowed_values: ["S", "L"] },
  });
  const id = result?.id ?? "";
  // The name alone decides: another type doesn't avoid the conflict.
  expect((await createDefinition({ name: "Size", type: "text" })).error).toMatchObject({ status: 409 });
  const changes = { id, type_configuration: { allowed_values: ["S", "M"], format: "x" } };
  // The unknown `format` is dropped, and the new list replaces the old one instead of adding to
  // it.
  expect((await updateDefinition(changes)).result?.type_configuration).toEqual({ allowed_values: ["S", "M"] });
  // "L" was allowed at creation but went with the update, so it is refused now.
  expect((await setValues({ customer_id: customerId, properties: { [id]: "L" } })).error).toMatchObject({
    status: 422,
    errorType: "validation",
    errorMessage: 'This is no value for "Size"',
  });
});

test("a pressed button shows as pressed, and speaks for the customer", async () => {
  const { result } = await chatsClient().listChats({ filters: { include_active: true }, limit: 100 });
  // Relies on the sandbox starting with an active chat that holds a rich message.
  const summary = result?.chats_summary.find(({ last_event_per_type }) => last_event_per_type?.rich_message);
  const [chatId, threadId] = [summary?.id ?? "", summary?.last_thread_summary.id ?? ""];
  const readEvents = () => readThreadEvents(chatId, threadId);
  // Fills the cache of threads first, because `readEvents` only reads what is already there.
  await queryClient().fetchInfiniteQuery(threadListOptions(getThreadsRequest(chatId)));
  const event = readEvents().find(({ type }) => type === "rich_message");
  const customer = summary?.users.find(({ type }) => type === "customer")?.id ?? "";

  const body = { event_id: event?.id, id: "helpful" };
  await sandbox.call(`/customer/buttons?as=${customer}`, body);
  await vi.waitFor(() => expect(readEvents().at(-1)).toMatchObject({ text: "Yes, thanks", author_id: customer }));
  const pressed = { postback_id: "helpful", user_ids: [customer] };
  // Array lengths must match, so this also checks that there is one element with exactly two
  // buttons. Extra keys on them are ignored.
  expect(readEvents().find(({ type }) => type === "rich_message")).toMatchObject({
    elements: [{ buttons: [pressed, { postback_id: "handover" }] }],
  });
  // A button id that the message doesn't have is not found, even though the event exists.
  expect((await sandbox.call(`/customer/buttons?as=${customer}`, { ...body, id: "x" })).status).toBe(404);
});
