/*
 * Runs `sendInvitation` against the sandbox while requests fail or lose their responses, and then
 * reads back what the services hold. The central promise is that a lost response leads neither to
 * a second membership nor to a second e-mail. The other half is the welcome e-mail, which can fail
 * after the account already exists.
 */
import { expect, test } from "vitest";
import { unwrap } from "@/foundation/http/api-client";
import { accountQuery } from "@/services/accounts/accounts.get";
import { accountsQuery } from "@/services/accounts/accounts.list";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { openWorkspace, sandbox } from "@/testing/render-screen";
import { getFailureCategory, getSkipList, sendInvitation } from "./invitations";

const readEmails = async () => (await sandbox.call<{ to: string }[]>("GET", "emails")).map(({ to }) => to);
/**
 * The list yields ids, and each account is then read by its id; an id without a readable account
 * is dropped.
 */
const fetchAccounts = async () => (await accountsQuery.fetch()).flatMap((id) => accountQuery.read(id) ?? []);
const readChatAgents = async () => (await unwrap(agentsClient().list())).map(({ id }) => id);
const readHelpDeskAgents = async () => (await unwrap(fernholtAgentsClient().list())).map(({ email }) => email);

async function readMirroweMembers() {
  const accounts = await fetchAccounts();
  return accounts.filter(({ roles }) => roles.some(({ product }) => product === "Mirrowe")).map(({ email }) => email);
}

// Each row names the outcome, the product, the request to disturb and the reader that shows who
// has joined. The first text completes the test's title, so the callback ignores it.
test.each([
  ["gets one welcome e-mail", "ZideVaz", "accounts:invite", readEmails],
  ["joins the chats once", "Quintaro", "create_agent", readChatAgents],
  ["joins Mirrowe once", "Mirrowe", "zidevaz/teammates", readMirroweMembers],
  ["joins the help desk once", "Fernholt", "/v1/agents", readHelpDeskAgents],
] as const)("whoever is invited %s, although the response was lost", async (_, product, match, readAddresses) => {
  await openWorkspace();
  // Only the first matching POST loses its response, so whatever follows in the same invitation is
  // answered normally.
  await sandbox.setFaults({ fail: [{ match, method: "POST", loses_response: true, times: 1 }] });
  const email = "ivy@birchandbloom.example";
  await sendInvitation({ email, product, role: ["ZideVaz", "Mirrowe"].includes(product) ? "member" : "normal" });
  // Counting the matches, instead of looking for one, catches a duplicate as well as a missing
  // entry.
  expect((await readAddresses()).filter((address) => address === email)).toHaveLength(1);
});

test("whoever got no welcome e-mail can be invited again, and then gets it", async () => {
  await openWorkspace();
  const email = "ivy@birchandbloom.example";
  const invitation = { email, product: "ZideVaz", role: "member" } as const;
  // Fetches the accounts anew on each call, so the answer reflects the roles at that moment.
  const canInvite = async () => !getSkipList(email, ["ZideVaz"], await fetchAccounts()).shouldSkipAllInvitations;
  await sandbox.setFaults({ fail: [{ match: "send_welcome_email", times: 1 }] });
  await expect(sendInvitation(invitation)).rejects.toThrow();
  // The account already has the ZideVaz role here; only the pending welcome keeps its address off
  // the skip list.
  expect(await canInvite()).toBe(true);
  await sendInvitation(invitation);
  expect((await readEmails()).filter((address) => address === email)).toHaveLength(1);
  expect(await canInvite()).toBe(false);
});

test("a welcome e-mail whose response was lost isn't reported as unsent", async () => {
  await openWorkspace();
  // Despite the 503, the lost response has to win over the status, and the e-mail did go out once.
  await sandbox.setFaults({ fail: [{ match: "send_welcome_email", loses_response: true, status: 503, times: 1 }] });
  const email = "ivy@birchandbloom.example";
  const failure = await sendInvitation({ email, product: "ZideVaz", role: "member" }).catch((error) => error);
  expect(getFailureCategory(failure)).toBe("unanswered");
  expect((await readEmails()).filter((address) => address === email)).toHaveLength(1);
});
