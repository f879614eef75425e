import type { ComponentType } from "react";
import type { EffectiveTheme } from "@/foundation/theme/theme.types";
import type { LegacyProductOrigin } from "@/services/accounts/products/resolve-legacy-product-origin";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";

/** The URLs of one image or video, made for each theme. */
export type ThemedAsset = Record<EffectiveTheme, string>;

export type SetupStepKey =
  | "name"
  | "goal"
  | "invite"
  | "channels"
  | "website"
  | "widget"
  | "shopify"
  | "webflow"
  | "email-forwarding"
  | "reply-identity";

/** What the owner has answered so far, and where the workspace came from. */
export interface SetupAnswers {
  intent?: OnboardingIntent;
  /** By channel key; `quintaro` is the website widget. */
  channels?: Record<string, boolean>;
  productSourceId: string;
  productSourceUrl: string;
}

/** What decides which steps apply. */
export interface SetupStepFilterInput extends SetupAnswers {
  skippedStepKeys?: readonly string[];
  /** The wizard was opened in a narrow window. */
  isMobileView: boolean;
}

export interface SetupStep {
  key: SetupStepKey;
  /** The step's screen, loaded when it is needed. */
  Component: ComponentType;
  /** Loads the screen's code ahead. */
  preload: () => void;
  /** The images and videos of the step's preview, fetched while the step before it is on screen. */
  preloadAssets?: (answers: SetupAnswers) => ThemedAsset | ThemedAsset[] | undefined;
}

export interface SetupFlow {
  /** In the order in which the wizard shows them. */
  steps: SetupStep[];
  /** `owner_legacy` is an owner who comes from one of the legacy products, `admin` an invited administrator. */
  flowKey: "owner" | "owner_legacy" | "admin";
  /** The legacy product that the owner comes from. */
  legacyProduct: LegacyProductOrigin | null;
}

export interface StepOptions {
  /** The owner skipped the step. */
  skipped?: boolean;
}
