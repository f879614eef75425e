/*
 * Pins down which channels start selected and what gets saved.
 */
import { expect, test } from "vitest";
import { getInitialChannels, getIntegrationOption, toChannelMap } from "./channel-options";

// The first row shows that the result follows the list's order, not the saved one, and that
// `false` doesn't select.
test.each([
  [{ channels: { telegram: true, sms: false, email: true }, productSourceUrl: "" }, ["email", "telegram"]],
  [{ productSourceUrl: "https://www.fernholt.example/sign-up" }, ["email"]],
  [{ productSourceUrl: "https://birchandbloom.example" }, []],
])("%o starts with %o", (answers, expected) => {
  expect(getInitialChannels(answers)).toEqual(expected);
});

test("saves every channel, and the website widget of a store", () => {
  // The saved `email` gives way to the selection, while `twilio`, which has no option, is kept.
  const channels = toChannelMap(["sms"], getIntegrationOption("shopify"), { twilio: true, email: true });
  expect(channels).toEqual({
    quintaro: true,
    email: false,
    whatsapp: false,
    messenger: false,
    instagram: false,
    telegram: false,
    sms: true,
    twilio: true,
  });
});
