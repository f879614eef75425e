/*
 * Checks that changes come out right when the service has carried out a request but its response
 * never arrived. The table test loses one response per kind of record and expects exactly one
 * record afterwards. The next test cuts the whole line, so that the first attempt fails, and then
 * sends a corrected name. The last two cover a customer update with a lost response and the
 * deletion of a tag that is already gone. Each test opens its own workspace before it does
 * anything else.
 */
import { expect, test, vi } from "vitest";
import { renderDataHook } from "@/testing/render-data-hook";
import { openWorkspace, sandbox } from "@/testing/render-screen";
import { runMutation } from "@/testing/run-mutation";
import { oauthClientsQuery } from "./accounts/oauth-clients/clients.list";
import { useCreateClient } from "./accounts/oauth-clients/clients.update";
import { useCreateAiAgentMutation } from "./ai-agents/agents/agents.create";
import { aiAgentQuery } from "./ai-agents/agents/agents.get";
import { aiAgentsQuery } from "./ai-agents/agents/agents.list";
import { autoAccessRulesQuery } from "./configuration/auto-access/auto-access.list";
import { useCreateAutoAccessRule } from "./configuration/auto-access/auto-access.update";
import { useCreateGroup } from "./configuration/groups/groups.create";
import { groupQuery } from "./configuration/groups/groups.get";
import { groupsQuery } from "./configuration/groups/groups.list";
import { chatTagsQuery } from "./configuration/tags.list";
import { useCreateChatTag } from "./configuration/tags.update";
import { writeCustomer } from "./customer-data/customers.update";
import { createCustomerField } from "./customer-data/fields/customer-properties.update";
import { customerPropertyDefinitionsQuery } from "./customer-data/list-customer-property-definitions";
import { ticketFields } from "./fernholt/custom-fields/custom-fields.list";
import { useCreateTicketField } from "./fernholt/custom-fields/custom-fields.update";
import { emailDomains } from "./fernholt/domains/domains.list";
import { mailboxes } from "./fernholt/mailboxes/mailboxes.list";
import { useCreateMailbox } from "./fernholt/mailboxes/mailboxes.update";
import { replyAddresses } from "./fernholt/reply-addresses/reply-addresses.list";
import { useCreateReplyAddress } from "./fernholt/reply-addresses/reply-addresses.update";
import { ticketTagsClient } from "./fernholt/tags/tags.instance";
import { ticketTags } from "./fernholt/tags/tags.list";
import { deleteTicketTag, useCreateTicketTag } from "./fernholt/tags/tags.update";
import { useCreateTicketingTeam } from "./fernholt/teams/teams.create";
import { ticketingTeams } from "./fernholt/teams/teams.list";
import { ticketViews } from "./fernholt/views/views.list";
import { useCreateView } from "./fernholt/views/views.update";
import { useAddArticle } from "./knowledge/hub/articles";
import { hubSourceQuery } from "./knowledge/hub/hub-sources.get";
import { hubSourcesQuery } from "./knowledge/hub/hub-sources.list";
import { scheduledExportsQuery } from "./reports/exports/exports.list";
import { isSameSchedule, type ScheduledExport } from "./reports/exports/exports.types";
import { createScheduledExport } from "./reports/exports/exports.update";
import { workflowsClient } from "./workflows/workflows.instance";
import { createWorkflow } from "./workflows/workflows.update";

/**
 * The tests count records by this name, so the workspace must not contain it from the start.
 */
const name = "Balcony-plants";
/**
 * A report has no name to look for. Its case creates this schedule and compares the listed ones
 * with the same object, mapping a match to `name` and others to false.
 */
const schedule: ScheduledExport = {
  type: "chats",
  period: "monthly",
  email: ["nora@birchandbloom.example"],
  format: "csv",
  encoding: "utf-8",
  delimiter: ",",
};

/**
 * The shape shared by the resources whose list yields ids and whose records are read separately by
 * id.
 */
interface Records<Id> {
  list: { fetch: () => Promise<Id[]> };
  record: { read: (id: Id) => { name?: string; displayName?: string } | undefined };
}

/**
 * Fetches the list first, because `read` takes each record from the cache, which that fetch has to
 * fill. A record with neither `name` nor `displayName` gives undefined and so can't be counted as
 * a match. Mailboxes and reply addresses hold the text in other fields and have readers of their
 * own.
 */
const readNames =
  <Id,>({ list, record }: Records<Id>) =>
  async () =>
    (await list.fetch()).map((id) => record.read(id)?.name ?? record.read(id)?.displayName);

/** What is created, the request that creates it, and the names that the service lists. */
test.each<[string, string, () => Promise<unknown>, () => Promise<unknown[]>]>([
  [
    "ticket view",
    "/v1/views",
    () => runMutation(useCreateView, { create: { name, filters: {} } }),
    readNames(ticketViews),
  ],
  [
    "ticketing team",
    "/v1/teams",
    () => runMutation(useCreateTicketingTeam, { create: { name } }),
    readNames(ticketingTeams),
  ],
  [
    "ticket field",
    "customFields",
    () => runMutation(useCreateTicketField, { displayName: name, type: "singleLine" }),
    readNames(ticketFields),
  ],
  [
    "mailbox",
    "/v1/mailboxes",
    async () =>
      runMutation(useCreateMailbox, {
        description: name,
        teamID: (await ticketingTeams.list.ensure())[0] ?? "",
        agentID: null,
      }),
    async () => (await mailboxes.list.fetch()).map((id) => mailboxes.record.read(id)?.description),
  ],
  [
    "chatting team",
    "create_group",
    () => runMutation(useCreateGroup, { name }),
    readNames({ list: groupsQuery, record: groupQuery }),
  ],
  [
    "chat tag",
    "create_tag",
    () => runMutation(useCreateChatTag, { name, group_ids: [0] }),
    async () => (await chatTagsQuery.fetch({})).map((tag) => tag.name),
  ],
  ["ticket tag", "/v1/tags", () => runMutation(useCreateTicketTag, { name, teamID: null }), readNames(ticketTags)],
  [
    "customer field",
    "create_customer_property_definition",
    () => createCustomerField({ name, type: "string" }, { current: undefined }),
    async () => (await customerPropertyDefinitionsQuery.fetch()).map((field) => field.name),
  ],
  [
    "reply address",
    "/v1/replyAddresses",
    async () =>
      runMutation(useCreateReplyAddress, { prefix: name, emailDomainID: (await emailDomains.list.ensure())[0] ?? "" }),
    async () => (await replyAddresses.list.fetch()).map((id) => replyAddresses.record.read(id)?.prefix),
  ],
  [
    "AI agent",
    "agents/create",
    () => runMutation(useCreateAiAgentMutation, { data: { name } }),
    readNames({ list: aiAgentsQuery, record: aiAgentQuery }),
  ],
  [
    "article",
    "add-article",
    () => runMutation(useAddArticle, { data: { name, content: "Water them daily." } }),
    readNames({ list: hubSourcesQuery, record: hubSourceQuery }),
  ],
  [
    "OAuth client",
    "accounts/clients",
    () => runMutation(useCreateClient, { name, type: "mobile", redirect_uri: "https://plants.example" }),
    async () => (await oauthClientsQuery.fetch()).map((client) => client.name),
  ],
  [
    "rule of the website widget",
    "add_auto_access",
    () =>
      runMutation(useCreateAutoAccessRule, {
        description: name,
        conditions: { domain: { values: [{ value: "plants.example", exact_match: true }] } },
        access: { groups: [0] },
      }),
    async () => (await autoAccessRulesQuery.fetch()).map(({ description }) => description),
  ],
  [
    "recurring report",
    "create_scheduled_export",
    () => createScheduledExport(schedule, { current: undefined }),
    async () => (await scheduledExportsQuery.fetch()).schedules.map((made) => isSameSchedule(made, schedule) && name),
  ],
  [
    "skill",
    "workflow_platform/workflows",
    () =>
      createWorkflow({ name, trigger: { type: "manual_only" }, source: { type: "test" }, definition: { tasks: [] } }),
    async () => (await workflowsClient().list({ size: 100 })).result?.data.map((workflow) => workflow.name) ?? [],
  ],
])("one %s is made, although the response was lost", async (_, match, create, listNames) => {
  await openWorkspace();
  // Loads the list before the creation, so that the cache holds what existed beforehand.
  await listNames();
  // `times: 1` limits the fault to one request, so that whatever follows it can get through.
  // `method` keeps a read on the same path from using it up.
  await sandbox.setFaults({ fail: [{ match, method: "POST", loses_response: true, status: 503, times: 1 }] });
  // Has to resolve: an error that reaches the caller fails the test, even if the record was made.
  await create();
  // A length of 1 rules out both outcomes that matter: 0 if nothing was made, and 2 if the request
  // was simply sent again.
  expect((await listNames()).filter((other) => other === name)).toHaveLength(1);
});

/** The line goes down with the response of the next request to this path. */
function loseLine(path: string): void {
  // Holds the fetch in place at the time of the call, so an earlier stub must be removed before
  // this is called again. Otherwise requests would still go through the line that is down.
  const send = globalThis.fetch;
  let isDown = false;
  vi.stubGlobal("fetch", async (url: string, init?: RequestInit) => {
    if (!isDown) {
      const response = await send(url, init);
      // The request has already been sent at this point, so the service has acted on it. With
      // "/v1/views", a GET passes as usual, the first POST is sent but its response is dropped,
      // and every request after that throws without being sent.
      isDown = init?.method === "POST" && url.includes(path);
      if (!isDown) return response;
    }
    // A TypeError is what fetch itself rejects with when the network fails.
    throw new TypeError("The line is down");
  });
}

// Unlike in the table test, looking for the lost record fails as well, so the first attempt can't
// be rescued and the user gets to correct the name.
test("what a form corrects before its next attempt is changed, or replaced where it can't be", async () => {
  await openWorkspace();
  // Both hooks are rendered once, outside the loop, so the corrected attempt runs on the same hook
  // as the failed one.
  const { result: views } = await renderDataHook(useCreateView);
  const { result: tags } = await renderDataHook(useCreateChatTag);
  const createView = (viewName: string) => views.current.mutateAsync({ create: { name: viewName, filters: {} } });
  const createTag = (tagName: string) => tags.current.mutateAsync({ name: tagName, group_ids: [0] });
  // `as const` keeps each pair a tuple, so that `path` is typed as a string and `create` as a
  // function.
  for (const [path, create] of [["/v1/views", createView] as const, ["create_tag", createTag] as const]) {
    loseLine(path);
    // The service has received "Balkony" by now, although the caller sees a failure.
    await expect(create("Balkony")).rejects.toThrow();
    // Brings the line back before the second attempt, and clears the way for the next round's
    // stub.
    vi.unstubAllGlobals();
    await create(name);
  }
  const tagNames = (await chatTagsQuery.fetch({})).map((tag) => tag.name);
  // "Balk" matches the misspelt "Balkony" but not "Balcony-plants", which the second condition
  // finds. The list must be exactly one correct name, so a leftover of the first attempt fails the
  // test just as a duplicate does.
  for (const names of [await readNames(ticketViews)(), tagNames])
    expect(names.filter((other) => other?.startsWith("Balk") || other === name)).toEqual([name]);
});

test("what was changed about a customer counts as saved, although the response was lost", async () => {
  await openWorkspace();
  const { customer_id: id } = await sandbox.startChat({ text: "Hello" });
  // Set after the chat has started, so that the customer exists before any request can fail.
  await sandbox.setFaults({ fail: [{ match: "update_customer", loses_response: true, status: 500 }] });
  // The lost response must show neither as a thrown error nor as another outcome than "saved".
  expect(await writeCustomer({ email: "ada@example.com" }, { id })).toBe("saved");
});

test("what a colleague has deleted can be taken off the list", async () => {
  await openWorkspace();
  const [id = ""] = await ticketTags.list.fetch();
  // Goes straight to the client, past deleteTicketTag, so the cached list still holds the id, as
  // it would after a deletion elsewhere.
  await ticketTagsClient().delete(id);
  await deleteTicketTag(id);
  // `read` looks at the cached list without a new request, so this shows that deleteTicketTag
  // itself took the id off.
  expect(ticketTags.list.read()).not.toContain(id);
});
