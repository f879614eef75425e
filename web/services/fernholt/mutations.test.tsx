/*
 * Runs the help desk's mutations against a mocked service and checks what they leave in the query
 * cache. Each test fills the cache as far as it needs, runs the real hooks one after the other and
 * reads lists and records back. Lists hold ids and records are cached apart from them, so both are
 * checked. The steps within a test build on each other, so their order matters.
 */
import { beforeEach, expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { mockService } from "@/testing/mock-service";
import { mockToken } from "@/testing/mock-token";
import { runMutation } from "@/testing/run-mutation";
import { cacheCreatedAgent } from "./agents/agents.create";
import { useDeleteFernholtAgent } from "./agents/agents.delete";
import { fernholtAgentQuery } from "./agents/agents.get";
import { fernholtAgentsQuery } from "./agents/agents.list";
import { useUpdateFernholtAgent } from "./agents/agents.update";
import { ticketCannedResponseQuery, ticketCannedResponsesQuery } from "./canned-responses/canned-responses.list";
import {
  useCreateTicketCannedResponse,
  useDeleteTicketCannedResponse,
  useUpdateTicketCannedResponse,
} from "./canned-responses/canned-responses.update";
import { customFieldQuery } from "./custom-fields/custom-fields.list";
import { useUpdateCustomField } from "./custom-fields/custom-fields.update";
import { useDeleteDomain } from "./domains/domains.delete";
import { emailDomains } from "./domains/domains.list";
import type { FernholtAgent } from "./help-desk.types";

mockToken();

// All tests share one query client. Without clearing it, a list left by one test would break those
// that expect nothing to be cached.
beforeEach(() => queryClient().clear());

test("a new agent joins the list, is updated and deleted", async () => {
  const tom: FernholtAgent = {
    ID: "tom",
    accountID: "tom",
    email: "tom@shop.example",
    licenseID: 1,
    teamIDs: [],
    name: "Tom",
    roles: ["normal"],
    updatedAt: "2026-01-01T00:00:00Z",
  };
  mockService({
    me: { ID: "nora" },
    // The mock returns the request's body on top of `tom`, so the new name can only appear if the
    // request carried it. The date is a day later, which makes this the newer copy.
    tom: (body: object) => ({ ...tom, ...body, updatedAt: "2026-01-02T00:00:00Z" }),
  });
  // The list starts with one agent, so the next check shows that the new one is appended and the
  // existing one kept.
  fernholtAgentsQuery.set(["nora"]);
  await cacheCreatedAgent(tom);
  expect(fernholtAgentsQuery.read()).toEqual(["nora", "tom"]);
  await runMutation(useUpdateFernholtAgent, { id: "tom", data: { name: "Thomas" } });
  expect(fernholtAgentQuery.read("tom")?.name).toBe("Thomas");
  await runMutation(useDeleteFernholtAgent, { accountId: "tom" });
  // Deleting must clear both places: an id left in the list would point to a missing record, and a
  // record left behind could still be read.
  expect([fernholtAgentsQuery.read(), fernholtAgentQuery.read("tom")]).toEqual([["nora"], undefined]);
});

test("a new canned response joins the cached list, and doesn't create one when none is cached", async () => {
  const response = {
    ID: "r2",
    text: "Hi",
    shortcuts: [],
    teamID: null,
    attachments: [],
    createdAt: "2026-01-01T00:00:00Z",
    updatedAt: "2026-01-01T00:00:00Z",
  };
  mockService({
    // One path serves two requests: with a body it is a creation and returns the response, without
    // one it is the list, which is empty.
    cannedResponses: (body?: object) => (body ? response : []),
    r2: (body?: object) => ({ ...response, ...body, updatedAt: "2026-01-02T00:00:00Z" }),
  });
  await runMutation(useCreateTicketCannedResponse, { create: { text: "Hi" } });
  expect(ticketCannedResponseQuery.read("r2")?.text).toBe("Hi");
  // A list made up of just `r2` would look complete although the others were never loaded, so the
  // list must stay undefined.
  expect(ticketCannedResponsesQuery.read()).toBeUndefined();
  // Now that a list is cached, the same creation has to append to it: `["r1"]` becomes `["r1",
  // "r2"]`.
  ticketCannedResponsesQuery.set(["r1"]);
  await runMutation(useCreateTicketCannedResponse, { create: { text: "Hi" } });
  expect(ticketCannedResponsesQuery.read()).toEqual(["r1", "r2"]);

  // `opened` still has the text "Hi", so "Hello" counts as a real change when the two are
  // compared.
  const change = { cannedResponseID: "r2", update: { text: "Hello" }, opened: response };
  await runMutation(useUpdateTicketCannedResponse, change);
  expect(ticketCannedResponseQuery.read("r2")?.text).toBe("Hello");
  await runMutation(useDeleteTicketCannedResponse, { cannedResponseID: "r2" });
  // Only `r2` goes; `r1` stays in the list although no record was ever cached for it.
  expect([ticketCannedResponsesQuery.read(), ticketCannedResponseQuery.read("r2")]).toEqual([["r1"], undefined]);
});

test("a changed field is cached, and a domain being deleted stays until it is gone", async () => {
  mockService({ f1: { ID: "f1", displayName: "Colour" }, d1: {} });
  await runMutation(useUpdateCustomField, { customFieldID: "f1", update: { displayName: "Colour" } });
  // Nothing was cached for `f1` before, so this name can only stem from the mutation.
  expect(customFieldQuery.read("f1")?.displayName).toBe("Colour");
  emailDomains.list.set(["d1"]);
  await runMutation(useDeleteDomain, { domainID: "d1" });
  // The successful response doesn't yet mean that the domain is gone, so its id must remain in the
  // list.
  expect(emailDomains.list.read()).toEqual(["d1"]);
});
