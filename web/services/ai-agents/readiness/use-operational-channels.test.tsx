/*
 * Renders the hook in a small probe component against a sandbox workspace and compares the
 * channels it reports, as text, after single channels or requests have been made to fail.
 */
import { beforeEach, expect, test } from "vitest";
import { openWorkspace, renderScreen, sandbox } from "@/testing/render-screen";
import { useOperationalChannels } from "./use-operational-channels";

function Probe() {
  const { operationalChannelIds, isSettled } = useOperationalChannels();
  // Nothing is rendered until the hook has settled, so the assertion waits for the final set and
  // can't match a partial one.
  return isSettled && <p>{[...operationalChannelIds].join(" ")}</p>;
}

/**
 * The order matters, because the probe joins the ids in the order of the hook's set.
 */
const WORKING = "website-widget whatsapp facebook-messenger twilio instagram";

beforeEach(async () => {
  await openWorkspace();
  await sandbox.connectChannel("twilio");
});

async function expectChannels(text: string) {
  const screen = await renderScreen(<Probe />);
  await expect.element(screen.getByText(text, { exact: true })).toBeVisible();
}

test("counts the connected channels", () => expectChannels(WORKING));

test.each([
  ["whatsapp", "whatsapp"],
  ["messenger", "facebook-messenger"],
  ["twilio", "twilio"],
  ["instagram", "instagram"],
])("doesn't count %s once it fails", async (channel, id) => {
  await sandbox.failChannel(channel);
  // The leading space goes with the id, so that no double space is left in the expected text.
  await expectChannels(WORKING.replace(` ${id}`, ""));
});

test("doesn't count WhatsApp while its numbers can't be read", async () => {
  await sandbox.setFaults({ fail: [{ match: "whatsapp/phone-numbers", status: 500 }] });
  await expectChannels(WORKING.replace(" whatsapp", ""));
});
