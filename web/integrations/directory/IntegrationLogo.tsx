/*
 * Shows the logo that fits the theme, with the light one standing in for a missing dark one, and
 * only if `safeLink` accepts its URL.
 */
import { safeLink } from "@/foundation/links/safe-link";
import { useThemedAsset } from "@/foundation/theme/use-themed-asset";
import type { IntegrationListing } from "@/services/applications/integrations.instance";
import styles from "./Integrations.module.css";

/** An empty square without a logo. */
export function IntegrationLogo({ name, logoUrl, darkLogoUrl }: IntegrationListing) {
  const url = safeLink(useThemedAsset({ light: logoUrl, dark: darkLogoUrl || logoUrl }));
  if (!url) return <div className={styles.logo} />;
  return <img src={url} alt={`${name} logo`} className={styles.logo} />;
}
