/*
 * Runs the client's own queries and service clients against the sandbox and checks live updates,
 * e-mail domains, unusual ids and web push. A second person acts through plain HTTP calls with
 * their own token, while this window's state is read through the queries. Live changes arrive only
 * over a ticket session, so a test has to start one and wait for its connection before the
 * colleague acts. For push, a local HTTP server plays the push service and decrypts what it
 * receives.
 */
import { createDecipheriv, createECDH, hkdfSync, randomBytes } from "node:crypto";
import { createServer } from "node:http";
import type { AddressInfo } from "node:net";
import { expect, onTestFinished, test, vi } from "vitest";
import { sleep } from "@/foundation/async/promise-utils";
import { accountQuery } from "@/services/accounts/accounts.get";
import { tokenStorage } from "@/services/auth/token-storage.instance";
import { fernholtAgentQuery } from "@/services/fernholt/agents/agents.get";
import { fernholtAgentsClient } from "@/services/fernholt/agents/agents.instance";
import { fernholtAgentsQuery } from "@/services/fernholt/agents/agents.list";
import { applicationSettingsQuery } from "@/services/fernholt/application-settings.get";
import {
  ticketCannedResponseQuery,
  ticketCannedResponsesQuery,
} from "@/services/fernholt/canned-responses/canned-responses.list";
import { domainsClient } from "@/services/fernholt/domains/domains.instance";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { licenseQuery } from "@/services/fernholt/licenses/licenses.get";
import { startTicketSession } from "@/services/fernholt/socket/start-ticket-session";
import { fernholtRtm } from "@/services/realtime/fernholt-rtm.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();
const TOM = "tom.becker@birchandbloom.example";

/**
 * Resolves once the socket has a connection id, since a change made earlier could go unnoticed.
 * The function that startTicketSession returns runs when the test finishes, so the session does
 * not reach into the next test.
 */
async function follow(): Promise<void> {
  onTestFinished(startTicketSession());
  await vi.waitFor(() => expect(fernholtRtm().getConnectionId()).toBeTruthy(), 30_000);
}

/** What a colleague does in another window. */
const act = async (method: string, path: string, body?: unknown) =>
  (await sandbox.call(`/services/fernholt/v1/${path}`, body, { method, token: await sandbox.signIn(TOM) })).body;

test("what a colleague changes reaches the lists and records of this window", async () => {
  // Fills the queries before anything changes. The assertions on these lists and records then use
  // read rather than ensure, so a change has to arrive through the socket.
  await Promise.all([fernholtAgentsQuery.ensure(), ticketCannedResponsesQuery.ensure(), emailDomains.list.ensure()]);
  const me = await fernholtAgentQuery.ensure();
  await accountQuery.ensure(me.ID);
  await follow();

  const response = await act("POST", "cannedResponses", { text: "We're closed on Sundays.", shortcuts: ["sunday"] });
  // The push arrives independently of the HTTP answer, so the assertion is repeated until it
  // holds.
  await vi.waitFor(() => expect(ticketCannedResponsesQuery.read()).toContain(response.ID));
  await act("PATCH", `cannedResponses/${response.ID}`, { text: "Closed." });
  await vi.waitFor(() => expect(ticketCannedResponseQuery.read(response.ID)?.text).toBe("Closed."));
  await act("DELETE", `cannedResponses/${response.ID}`);
  await vi.waitFor(() => expect(ticketCannedResponsesQuery.read()).not.toContain(response.ID));

  // Patching an agent also copies the avatar to their account, so this one change must reach two
  // queries.
  await act("PATCH", `agents/${me.ID}`, { avatar: "https://birchandbloom.example/nora.png" });
  await vi.waitFor(() => expect(fernholtAgentQuery.read("me")?.avatar).toContain("nora.png"));
  await vi.waitFor(() => expect(accountQuery.read("me")?.properties.avatar_url).toContain("nora.png"));

  await licenseQuery.ensure(String(me.licenseID));
  await act("PATCH", `licenses/${me.licenseID}`, { settings: { purgeSpamAfterDays: 7 } });
  await vi.waitFor(() => expect(licenseQuery.read(String(me.licenseID))?.settings.purgeSpamAfterDays).toBe(7));
});

test("who has no tickets gets no connection", async () => {
  // Replaces this window's tokens before the session starts, so that it starts as Liam.
  tokenStorage().saveTokens((await sandbox.call("/sandbox/sign-in", { email: "liam@birchandbloom.example" })).body);
  // The spy still calls the real method; it only records whether a connection was attempted.
  const initialize = vi.spyOn(fernholtRtm(), "initialize");
  onTestFinished(startTicketSession());
  await vi.waitFor(() => expect(accountQuery.read("me")?.name).toBe("Liam Murphy"));
  // A call that should not happen cannot be waited for. Once the account has loaded, this pause
  // gives a late initialize time to show up.
  await sleep(50);
  expect(initialize).not.toHaveBeenCalled();
});

test("a domain needs proof of ownership, and a failed verification names the missing records", async () => {
  // The name is sent with a capital, but the expected URL has it in lower case, so this also
  // covers normalization.
  expect((await domainsClient().create({ name: "Elsewhere.test" })).error).toMatchObject({
    status: 422,
    details: { providerName: "Acorn DNS", controlPanelURL: expect.stringContaining("/elsewhere.test") },
  });
  // The refused creation must not have claimed the name.
  expect((await domainsClient().checkAvailability({ name: "elsewhere.test" })).result).toEqual({ available: true });
  const domains = (await emailDomains.list.ensure()).map(emailDomains.record.read);
  const unfinished = domains.find((domain) => domain?.status === "pendingConfiguration");
  // toMatchObject compares arrays by length and order, so exactly these two errors must come back,
  // TXT first.
  expect((await domainsClient().verify(unfinished?.ID ?? "")).error).toMatchObject({
    errorType: "validation",
    details: { errors: [{ message: "TXT record missing" }, { message: "CNAME record missing" }] },
  });
  // The first has reply addresses.
  expect((await domainsClient().delete(domains[0]?.ID ?? "")).error).toMatchObject({ errorType: "conflict" });
});

test("an id that looks like a path or a URL stays an id", async () => {
  // Put into a URL unescaped, the dots would climb to another endpoint and the absolute URL would
  // lead to another host. A notFound error shows that each was looked up as an id.
  for (const id of ["../applicationSettings", "https://elsewhere.example/agents", ".."]) {
    expect((await fernholtAgentsClient().get(id)).error).toMatchObject({ status: 404, errorType: "notFound" });
  }
});

/** A browser with the push service that it is reached through. */
async function openBrowser() {
  // A browser makes such a P-256 key pair and 16-byte secret for each subscription. The public key
  // and the secret go to the server; the private key stays here for decrypt.
  const keys = createECDH("prime256v1");
  const publicKey = keys.generateKeys();
  const auth = randomBytes(16);
  const messages: unknown[] = [];

  // Reverses Web Push encryption for a body of one record: ECDH with the sender's key gives a
  // shared secret, HKDF mixes in auth, and two more derivations with the salt give the 16-byte key
  // and the 12-byte nonce.
  function decrypt(body: Buffer): unknown {
    // The header holds 16 bytes of salt, 4 of record size, 1 of key length and the 65-byte sender
    // key. So the key starts at 16 + 4 + 1 = 21 and the content at 21 + 65 = 86.
    const [salt, senderKey, content] = [body.subarray(0, 16), body.subarray(21, 86), body.subarray(86)];
    const derive = (secret: Buffer, from: Buffer, info: Buffer | string, length: number) =>
      Buffer.from(hkdfSync("sha256", secret, from, info, length));
    // The receiver's key must come before the sender's, as the standard has it; swapped, they
    // would give another key and decryption would fail.
    const info = Buffer.concat([Buffer.from("WebPush: info\0"), publicKey, senderKey]);
    const secret = derive(keys.computeSecret(senderKey), auth, info, 32);
    const key = derive(secret, salt, "Content-Encoding: aes128gcm\0", 16);
    const decipher = createDecipheriv("aes-128-gcm", key, derive(secret, salt, "Content-Encoding: nonce\0", 12));
    // GCM puts its 16-byte tag last. It must be set before final, which throws if the content or a
    // key does not match.
    decipher.setAuthTag(content.subarray(-16));
    const text = Buffer.concat([decipher.update(content.subarray(0, -16)), decipher.final()]).toString();
    // Drops the delimiter byte that ends the plaintext, which JSON.parse would reject. This
    // expects no padding after it.
    return JSON.parse(text.slice(0, -1));
  }

  const server = createServer(async (request, response) => {
    messages.push(decrypt(Buffer.concat(await request.toArray())));
    response.writeHead(201).end();
  });
  // Port 0 lets the system pick a free one, so the real port is known only after listening has
  // begun.
  await new Promise<void>((resolve) => server.listen(0, "127.0.0.1", resolve));
  onTestFinished(() => void server.close());
  const { port } = server.address() as AddressInfo;
  const subscription = {
    endpoint: `http://127.0.0.1:${port}/push`,
    keys: { p256dh: publicKey.toString("base64url"), auth: auth.toString("base64url") },
  };
  return { subscription, messages };
}

test("a subscribed browser gets the test notification, and none after it has unsubscribed", async () => {
  const client = fernholtAgentsClient();
  const { ID } = await fernholtAgentQuery.ensure();
  const { subscription, messages } = await openBrowser();
  // An uncompressed P-256 key has 65 bytes, or 520 bits; at 6 bits a character, base64url without
  // padding needs 87.
  expect((await applicationSettingsQuery.ensure()).webpushSubscriptions.applicationServerKey).toHaveLength(87);

  const { result } = await client.registerPushSubscription(ID, subscription);
  const subscriptionId = result?.ID ?? "";
  // The agent was loaded before the registration, so it is fetched anew to see the subscription.
  expect((await fernholtAgentQuery.fetch(ID)).webpushSubscriptions).toMatchObject([{ ID: subscriptionId }]);
  expect((await client.testPushNotification(ID, subscriptionId)).error).toBeNull();
  expect(messages).toMatchObject([
    { title: "Test notification", metadata: { ticketURL: expect.stringContaining("/app/") } },
  ]);

  await client.unregisterPushSubscription(ID, subscriptionId);
  expect((await client.testPushNotification(ID, subscriptionId)).error?.status).toBe(404);
});
