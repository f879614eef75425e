import type { ComponentType } from "react";
import { noop } from "@/foundation/async/noop";
import { lazyWhenOnline } from "@/foundation/react/lazy-when-online";
import type { SetupStep, SetupStepKey } from "./setup-flow.types";

const createStep = (
  key: SetupStepKey,
  load: () => Promise<ComponentType>,
  preloadAssets?: SetupStep["preloadAssets"],
): SetupStep => ({ key, Component: lazyWhenOnline(load), preload: () => void load().catch(noop), preloadAssets });

/**
 * Every step of the wizard, in the order in which it is shown: name, goal, invite, channels, website, widget, shopify,
 * webflow, email-forwarding, reply-identity. `filterSetupSteps` says which of them apply.
 */
export const SETUP_STEPS: SetupStep[] = [];
