/*
 * Runs a sandbox over HTTP to check two rules: a consent uses up its state and returns only to the
 * application, and only admins add websites, each host once.
 */
import { expect, test } from "vitest";
import { idFrom } from "../../core/ids";
import { Teammate } from "../../testing/control-client";
import { startSandbox } from "../../testing/start-sandbox";

/**
 * The same text gives the same id, so this matches the blog in the sample data without a lookup.
 */
const BLOG = idFrom("website blog");
const OAUTH = "/services/ruxo/external-account-manager/v1/oauth";
const WEBSITES = "/services/ruxo/websites/v1/websites";

test("a consent needs an unused state, and returns only to the application", async () => {
  const sandbox = await startSandbox();
  const token = await sandbox.signIn(Teammate.Owner);
  const { state } = (await sandbox.call(`${OAUTH}/state`, null, { method: "GET", token })).body;
  const allow = (redirect_uri: string) =>
    fetch(`${sandbox.origin}${OAUTH}/webflow?${new URLSearchParams({ state, website_uuid: BLOG, redirect_uri })}`, {
      method: "POST",
      body: new URLSearchParams({ decision: "allow" }),
      redirect: "manual",
    });
  const back = `${sandbox.origin}/app/next`;

  // The order matters. The refused address must not use up the state, or the next call, which
  // sends the same one, would fail.
  expect((await allow("https://elsewhere.example/")).status).toBe(422);
  expect((await allow(back)).headers.get("Location")).toBe(`${back}?uuid=${BLOG}`);
  // Now the state is used. The browser still returns to the application, but with an error.
  expect((await allow(back)).headers.get("Location")).toBe(`${back}?uuid=${BLOG}&error=invalid_state`);
  const { body } = await sandbox.call(`${WEBSITES}/${BLOG}`, null, { method: "GET", token });
  expect(body.widget_installation).toMatchObject({ platform: "webflow", data: { status: "inactive" } });
});

test("only an admin adds a website, and adding it again changes nothing", async () => {
  const sandbox = await startSandbox();
  const add = async (email: string) =>
    sandbox.call(WEBSITES, { hostname: "Seeds.example" }, { token: await sandbox.signIn(email) });
  expect((await add(Teammate.Agent)).status).toBe(403);
  const { body } = await add(Teammate.Owner);
  expect(body).toMatchObject({ hostname: "seeds.example", status: "not_connected" });
  // The answer equals the first one in full, so the second caller does not replace the author.
  expect((await add(Teammate.Admin)).body).toEqual(body);
});
