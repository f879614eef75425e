/*
 * Checks the wizard's rules without rendering it: which steps apply to given answers, which flow a
 * user gets, and how stored skipped steps are read. The first two run on the real `SETUP_STEPS`,
 * so a change to their order or keys shows up here.
 */
import { expect, test } from "vitest";
import { filterSetupSteps } from "./filter-setup-steps";
import { resolveSetupFlow } from "./resolve-setup-flow";
import type { SetupStepFilterInput } from "./setup-flow.types";
import { SETUP_STEPS } from "./setup-steps";
import { createSetupStorage } from "./setup-storage";

/**
 * Holds for a wide window only: in a narrow one `invite` drops out, and `website` needs the widget
 * channel.
 */
const ALWAYS = ["name", "goal", "invite", "channels", "website"];

test.each<[Partial<SetupStepFilterInput>, string[]]>([
  [{}, ALWAYS],
  [{ channels: { quintaro: true } }, [...ALWAYS, "widget"]],
  [{ channels: { quintaro: true }, productSourceId: "Shopify" }, [...ALWAYS, "widget", "shopify"]],
  [{ channels: { telegram: true }, productSourceId: "shopify" }, [...ALWAYS, "widget", "shopify"]],
  [{ channels: { quintaro: true, email: false }, productSourceId: "webflow" }, [...ALWAYS, "widget", "webflow"]],
  [{ channels: { email: true } }, [...ALWAYS, "email-forwarding", "reply-identity"]],
  [{ channels: { telegram: true }, isMobileView: true }, ["name", "goal", "channels"]],
  [
    { channels: { quintaro: true, email: true }, productSourceId: "shopify", isMobileView: true },
    ["name", "goal", "channels", "website", "widget", "reply-identity"],
  ],
])("with %o the owner goes through %o", (input, expected) => {
  // The row's input is spread last, so it overrides these defaults.
  const steps = filterSetupSteps(SETUP_STEPS, {
    productSourceId: "",
    productSourceUrl: "",
    isMobileView: false,
    ...input,
  });
  expect(steps.map(({ key }) => key)).toEqual(expected);
});

test.each([
  [true, "https://www.quintaro.example/pricing", { flowKey: "owner_legacy", legacyProduct: "quintaro" }],
  [true, "", { flowKey: "owner", legacyProduct: null }],
  [false, "", { flowKey: "admin", steps: [{ key: "name" }] }],
])("an owner (%s) who comes from “%s” gets the flow %o", (isOwner, sourceUrl, expected) => {
  // `toMatchObject` ignores the other properties of a step but compares array lengths, so the
  // administrator must get exactly one step.
  expect(resolveSetupFlow(SETUP_STEPS, isOwner, sourceUrl)).toMatchObject(expected);
});

test.each([
  ['["invite", 3]', ["invite"]],
  ['{"invite": true}', []],
  ["invite", []],
])("skipped steps stored as %s are read as %o", (stored, expected) => {
  // The key is spelled out, so renaming it in the storage code fails here.
  localStorage.setItem("ruxo.setup.acme.skipped-steps", stored);
  expect(createSetupStorage("acme").getSkippedStepKeys()).toEqual(expected);
});
