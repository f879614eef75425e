/*
 * Shows a warning pill with the shared label and tooltip texts, in the size that the caller asks
 * for.
 */
import type { ComponentProps } from "react";
import { Pill } from "@/design-system/pill/Pill";
import { Info } from "@/icons/lib/Info";
import { CampaignStrings } from "../campaign-strings";

export function RequiresActiveAgentPill({ size }: Pick<ComponentProps<typeof Pill>, "size">) {
  const { label, tooltip } = CampaignStrings.campaigns.requiresActiveAgentPill;
  return <Pill kind="warning" size={size} icon={Info} value={label} infoTooltip={tooltip} />;
}
