import { getConfig } from "@/foundation/config/config.instance";
import { isOnDomain } from "@/foundation/links/is-on-domain";
import { organizationQuery } from "@/services/accounts/organizations/organizations.get";
import { Product } from "@/services/accounts/products/products";
import { ensureOnboardingConfiguration, hasSelectedOnlyChannel } from "@/services/onboarding/configuration.get";
import {
  BOT_SECTIONS_ORDER,
  DEFAULT_SECTIONS_ORDER,
  HELP_DESK_SECTIONS_ORDER,
  type InboxSection,
} from "@/stores/inbox-sections-order";

const SCHEME = /^[a-z][a-z0-9+.-]*:\/\//i;

function getHost(url: string): string | null {
  try {
    return new URL(SCHEME.test(url) ? url : `https://${url}`).hostname.toLowerCase();
  } catch {
    return null;
  }
}

/** The order for a business that signed up on the pages of another product; null for any other. */
export function orderForSignupSource(url: string): InboxSection[] | null {
  const host = url && getHost(url);
  if (!host) return null;
  if (isOnDomain(host, getConfig().productSites.mirrowe)) return BOT_SECTIONS_ORDER;
  return isOnDomain(host, getConfig().productSites.fernholt) ? HELP_DESK_SECTIONS_ORDER : null;
}

/** The order for an agent who has never chosen one. */
export async function resolveDefaultSectionsOrder(): Promise<InboxSection[]> {
  try {
    const { channels = {} } = await ensureOnboardingConfiguration();
    if (hasSelectedOnlyChannel(channels, "email")) return HELP_DESK_SECTIONS_ORDER;
    const { tracking } = await organizationQuery.ensure();
    const source = tracking?.[Product.ZideVaz]?.source_url;
    return (typeof source === "string" && orderForSignupSource(source)) || DEFAULT_SECTIONS_ORDER;
  } catch {
    return DEFAULT_SECTIONS_ORDER;
  }
}
