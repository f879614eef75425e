/*
 * Builds the ordered list of steps from which the flow is resolved and filtered. Each entry joins
 * a key with a dynamic import of its screen and, for some, a function that names the preview
 * assets. The order matters beyond display, because `SetupStepProvider` finds the next step by its
 * position after the last one passed.
 */
import type { ComponentType } from "react";
import { noop } from "@/foundation/async/noop";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import { getSetupAsset } from "../preview/setup-asset";
import { getFeedPreview } from "../steps/website/feed-preview";
import type { SetupStep, SetupStepKey } from "./setup-flow.types";

/**
 * The same `load` serves rendering and preloading. A module that was imported once isn't evaluated
 * again, so a preloaded screen is ready sooner. A failed preload is swallowed, since it is only a
 * head start and must not surface as an unhandled rejection while the owner is busy with another
 * step.
 */
const createStep = (
  key: SetupStepKey,
  load: () => Promise<ComponentType>,
  preloadAssets?: SetupStep["preloadAssets"],
): SetupStep => ({ key, Component: lazyWhenOnline(load), preload: () => void load().catch(noop), preloadAssets });

/**
 * Every step of the wizard, in the order in which it is shown: name, goal, invite, channels, website, widget, shopify,
 * webflow, email-forwarding, reply-identity. `filterSetupSteps` says which of them apply.
 */
export const SETUP_STEPS: SetupStep[] = [
  createStep("name", async () => (await import("../steps/name/NameStep")).NameStep),
  createStep("goal", async () => (await import("../steps/goal/GoalStep")).GoalStep),
  createStep(
    "invite",
    async () => (await import("../steps/invite/InviteTeammatesStep")).InviteTeammatesStep,
    () => getSetupAsset("invite-teammates"),
  ),
  createStep("channels", async () => (await import("../steps/channels/ChannelsStep")).ChannelsStep),
  createStep(
    "website",
    async () => (await import("../steps/website/WebsiteStep")).WebsiteStep,
    (answers) => getFeedPreview(answers)?.asset,
  ),
  createStep("widget", async () => (await import("../steps/widget/WidgetStep")).WidgetStep),
  createStep(
    "shopify",
    async () => (await import("../steps/store/ShopifyStep")).ShopifyStep,
    () => getSetupAsset("store-shopify"),
  ),
  createStep(
    "webflow",
    async () => (await import("../steps/store/WebflowStep")).WebflowStep,
    () => getSetupAsset("store-webflow"),
  ),
  createStep(
    "email-forwarding",
    async () => (await import("../steps/email-forwarding/EmailForwardingStep")).EmailForwardingStep,
    () => getSetupAsset("email-forwarding"),
  ),
  createStep(
    "reply-identity",
    async () => (await import("../steps/reply-identity/ReplyIdentityStep")).ReplyIdentityStep,
  ),
];
