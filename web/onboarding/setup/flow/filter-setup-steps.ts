import { parseProductSource } from "@/services/configuration/product-source";
import type { SetupStep, SetupStepFilterInput, SetupStepKey, StepOptions } from "./setup-flow.types";

/** In pixels. At most this wide, the wizard has one column and leaves out what needs a large screen. */
export const setupMobileBreakpoint = 768;

type Rule = (input: SetupStepFilterInput) => boolean;

const hasChannel =
  (key: string): Rule =>
  ({ channels }) =>
    channels?.[key] === true;
const hasWidget = hasChannel("quintaro");
const hasEmail = hasChannel("email");
const isWide: Rule = ({ isMobileView }) => !isMobileView;
const cameFrom =
  (platform: "shopify" | "webflow"): Rule =>
  ({ productSourceId }) =>
    parseProductSource(productSourceId) === platform;
const hasShopifyStep: Rule = (input) => isWide(input) && cameFrom("shopify")(input);

/**
 * A step without a rule always applies. No answer may change whether its own step or an earlier one applies: the wizard
 * would lose its place. That is why a Shopify store's owner sees the widget's look even without having chosen the
 * widget: the Shopify step adds it.
 */
const RULES: Partial<Record<SetupStepKey, Rule>> = {
  invite: isWide,
  website: (input) => isWide(input) || hasWidget(input),
  widget: (input) => hasWidget(input) || hasShopifyStep(input),
  shopify: hasShopifyStep,
  webflow: (input) => isWide(input) && cameFrom("webflow")(input),
  "email-forwarding": (input) => isWide(input) && hasEmail(input),
  "reply-identity": hasEmail,
};

/** The steps that apply, or all of them if none does. */
export function filterSetupSteps(steps: readonly SetupStep[], input: SetupStepFilterInput): SetupStep[] {
  const applicable = steps.filter(({ key }) => RULES[key]?.(input) ?? true);
  return applicable.length > 0 ? applicable : [...steps];
}

export const withSkippedStepKey = (
  skippedStepKeys: readonly string[],
  key: string,
  { skipped = false }: StepOptions = {},
): readonly string[] => (!skipped || skippedStepKeys.includes(key) ? skippedStepKeys : [...skippedStepKeys, key]);
