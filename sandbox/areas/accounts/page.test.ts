/*
 * Runs the page's own service clients against the sandbox to check access, invitations and
 * organizations from end to end. Tests switch between people with `signIn`, whose saved tokens the
 * clients use for the calls that follow, and read the sandbox's outgoing mail with `getEmails` to
 * see who was told what.
 */
import { expect, test } from "vitest";
import { accountsClient } from "@/services/accounts/accounts.instance";
import { organizationsClient } from "@/services/accounts/organizations/organizations.instance";
import { rolesQuery } from "@/services/accounts/products/roles.list";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { agentsClient } from "@/services/configuration/agents/agents.instance";
import { customerDataClient } from "@/services/customer-data/merged-customers.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();

/**
 * Replaces the saved tokens, so every later client call acts as this person until the next
 * sign-in.
 */
async function signIn(name: string): Promise<void> {
  const email = `${name}@birchandbloom.example`;
  tokenStorage().saveTokens((await sandbox.call("/sandbox/sign-in", { email })).body);
}
const getEmails = async () => (await sandbox.call("/sandbox/emails", null, { method: "GET" })).body;

test("somebody without chats asks for them, and waits for an admin", async () => {
  await signIn("grace");
  expect((await accountsClient().requestAccess({ product: "Quintaro" })).error).toBeNull();
  // Asking isn't enough: the agent entry exists by now, but it gives no access to chats before
  // approval.
  expect((await agentsClient().list()).error?.status).toBe(403);
  await signIn("nora");
  const { result: agent } = await agentsClient().get({ id: "grace@birchandbloom.example" });
  expect(agent?.awaiting_approval).toBe(true);
  // `toMatchObject` also compares the length of an array, so this proves that exactly one e-mail
  // was sent.
  expect(await getEmails()).toMatchObject([{ subject: "Access to Quintaro", to: "nora@birchandbloom.example" }]);

  await agentsClient().approve({ id: "grace@birchandbloom.example" });
  await signIn("grace");
  expect((await agentsClient().list()).error).toBeNull();
});

// An undefined status stands for success, since the client then returns no error to read a status
// from.
test.each([
  { who: "a ticket viewer", name: "yuki", status: undefined },
  { who: "somebody awaiting approval", name: "priya", status: 403 },
  { who: "a suspended agent", name: "oscar", status: 403 },
])("customers belong to chats and tickets: $who gets $status", async ({ name, status }) => {
  await signIn(name);
  expect((await customerDataClient().list({})).error?.status).toBe(status);
});

test("a suspended agent may ask to come back, others have no reason to", async () => {
  // Nobody has signed in within this test yet, so the call is made as the sandbox's initial user,
  // who isn't suspended.
  expect((await agentsClient().requestUnsuspension()).error?.status).toBe(422);
  await signIn("oscar");
  expect((await agentsClient().requestUnsuspension()).error).toBeNull();
  expect(await getEmails()).toMatchObject([{ subject: "Oscar Nowak would like to chat again" }]);
});

test("an invitation link lets one person in", async () => {
  const { result } = await accountsClient().generateInvitationToken();
  const url = `${sandbox.origin}/services/accounts/join?access_token=${result?.access_token}`;
  // The page's template escapes the organization's name, hence the entity in the expected text.
  expect(await (await fetch(url)).text()).toContain("Join Birch &amp; Bloom");
  // Following the redirect would report the status of the app's page; "manual" keeps the 302
  // visible. The `URLSearchParams` body is sent as a form, just as the browser would send it.
  const join = (email: string) =>
    fetch(url, { method: "POST", body: new URLSearchParams({ name: "Ada", email }), redirect: "manual" });
  expect((await join("ada@example.com")).status).toBe(302);
  // The first submission deleted the token, so the same link now counts as expired. The list of
  // accounts below confirms that the refused visitor left no trace.
  expect((await join("bob@example.com")).status).toBe(410);
  const { result: accounts } = await accountsClient().list();
  expect(accounts?.map(({ email }) => email)).toContain("ada@example.com");
  expect(accounts?.map(({ email }) => email)).not.toContain("bob@example.com");

  const ada = accounts?.find(({ email }) => email === "ada@example.com");
  await accountsClient().sendWelcomeEmail(ada?.account_id ?? "", { product: "Mirrowe" });
  // A single e-mail here also shows that neither creating the link nor joining sends one.
  expect(await getEmails()).toMatchObject([
    { to: "ada@example.com", subject: "Nora Lindqvist invites you to Mirrowe" },
  ]);
});

test("the service knows who signs in elsewhere, what roles grant, and of every business", async () => {
  // Without an id the client asks about the caller, who has linked nothing; the next request names
  // another account.
  expect((await accountsClient().getExternalIdentities()).result).toEqual([]);
  const { result: accounts } = await accountsClient().list();
  const liam = accounts?.find(({ name }) => name === "Liam Murphy");
  const { result: identities } = await accountsClient().getExternalIdentities(liam?.account_id);
  expect(identities).toEqual([{ login_method: "google", email: "liam@birchandbloom.example" }]);
  expect(await rolesQuery.ensure()).toContainEqual(
    expect.objectContaining({ product: "Accounts", role: "owner", scope: expect.stringContaining("accounts:") }),
  );

  const { result: founded } = await organizationsClient().create({ name: "Moss & Fern" });
  expect((await organizationsClient().get(founded?.organization_id)).result).toEqual(founded);
  // The workspace's own organization comes first, followed by those founded later.
  expect((await organizationsClient().list()).result?.map(({ name }) => name)).toEqual([
    "Birch & Bloom",
    "Moss & Fern",
  ]);
});
