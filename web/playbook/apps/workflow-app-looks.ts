/*
 * Works out how each workflow application looks: its label, its icon and the token for the
 * background. Icons are listed by the member names of `WorkflowApp`, but callers ask by member
 * value, so a table built once when the module loads joins the two.
 */
import { DesignToken } from "@/design-system/tokens/design-tokens";
import type { IconComponent } from "@/icons/icon-component";
import { BigcommerceMono } from "@/icons/lib/BigcommerceMono";
import { Chatgpt } from "@/icons/lib/Chatgpt";
import { FernholtColored } from "@/icons/lib/FernholtColored";
import { GithubMono } from "@/icons/lib/GithubMono";
import { KlaviyoMono } from "@/icons/lib/KlaviyoMono";
import { MailchimpMono } from "@/icons/lib/MailchimpMono";
import { NeonMono } from "@/icons/lib/NeonMono";
import { NetlifyMono } from "@/icons/lib/NetlifyMono";
import { Person } from "@/icons/lib/Person";
import { PlanetScaleMono } from "@/icons/lib/PlanetScaleMono";
import { QuintaroColored } from "@/icons/lib/QuintaroColored";
import { RuxoLogo } from "@/icons/lib/RuxoLogo";
import { SalesforceColored } from "@/icons/lib/SalesforceColored";
import { ShopifyColored } from "@/icons/lib/ShopifyColored";
import { SlackColored } from "@/icons/lib/SlackColored";
import { VercelMono } from "@/icons/lib/VercelMono";
import { WorkflowApp, workflowAppNames } from "@/services/workflows/workflows-api.types";

import { HubspotLogo } from "./HubspotLogo";

interface WorkflowAppLook {
  label: string;
  icon: IconComponent;
  /** Behind the icon. */
  background: DesignToken;
}

/**
 * Needs an entry for each member name, so a new application doesn't compile until it has an icon
 * here. An entry without a second item gets the default background.
 */
const ICONS: Record<keyof typeof WorkflowApp, [icon: IconComponent, background?: DesignToken]> = {
  Accounts: [Person],
  GitHub: [GithubMono],
  Netlify: [NetlifyMono, DesignToken.SurfaceAccentEmphasisLowInfo],
  Vercel: [VercelMono],
  PlanetScale: [PlanetScaleMono],
  Neon: [NeonMono, DesignToken.SurfaceAccentEmphasisLowPositive],
  Mailchimp: [MailchimpMono, DesignToken.SurfaceAccentEmphasisLowWarning],
  Shopify: [ShopifyColored, DesignToken.SurfaceAccentEmphasisLowPositive],
  HubSpot: [HubspotLogo, DesignToken.SurfaceAccentEmphasisLowWarning],
  BigCommerce: [BigcommerceMono],
  OpenAI: [Chatgpt],
  Ruxo: [RuxoLogo, DesignToken.SurfaceAccentEmphasisLowWarning],
  Quintaro: [QuintaroColored, DesignToken.SurfaceAccentEmphasisLowInfo],
  Fernholt: [FernholtColored, DesignToken.SurfaceAccentEmphasisLowPurple],
  Salesforce: [SalesforceColored, DesignToken.SurfaceAccentEmphasisLowInfo],
  Klaviyo: [KlaviyoMono],
  Slack: [SlackColored, DesignToken.SurfaceAccentEmphasisLowPurple],
};

/**
 * Changes the keys from names to values. `GitHub: [GithubMono]` ends up under the value of
 * `WorkflowApp.GitHub`, with `workflowAppNames.GitHub` as its label and `SurfaceTertiaryDefault`
 * as its background.
 */
const LOOKS = Object.fromEntries(
  Object.entries(WorkflowApp).map(([name, id]): [string, WorkflowAppLook] => {
    // `Object.entries` types names as plain strings. The cast holds because they come from
    // `WorkflowApp` itself.
    const key = name as keyof typeof WorkflowApp;
    const [icon, background = DesignToken.SurfaceTertiaryDefault] = ICONS[key];
    return [id, { label: workflowAppNames[key], icon, background }];
  }),
);

/** How an application that skills work with is shown. */
export const getWorkflowAppLook = (app: WorkflowApp): WorkflowAppLook | undefined => LOOKS[app];
