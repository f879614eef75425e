/*
 * Renders a banner that offers help with integrations, with a drawing and one button. The button
 * reports the click to analytics and then opens the partner directory, whose address comes from
 * the config.
 */
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { Heading } from "@/design-system/heading/Heading";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Connector, IconTile, Lines, Panel, Person } from "@/design-system/illustration/shapes";
import { Text } from "@/design-system/text/Text";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { Apps } from "@/icons/lib/Apps";
import { ChatDots } from "@/icons/lib/ChatDots";
import { track } from "@/services/analytics/analytics.instance";
import styles from "./IntegrationsPromoBanner.module.css";

/**
 * The shapes share one 220 by 100 canvas and are centred on y = 50. The connector runs from x = 62
 * to 158, so its ends reach 2 units into the tiles, which span 28 to 64 and 156 to 192. It comes
 * first so that the tiles and the panel are painted over it.
 */
function PartnerIllustration() {
  return (
    <Illustration tone="green" width={220} height={100} label="Integrations promo banner">
      <Connector d="M62 50h96" />
      <IconTile x={28} y={32} size={36} icon={ChatDots} tone="blue" />
      <IconTile x={156} y={32} size={36} icon={Apps} tone="purple" />
      <Panel x={78} y={28} width={64} height={44}>
        <Person x={8} y={10} size={24} />
        <Lines x={38} y={15} widths={[18, 14]} />
      </Panel>
    </Illustration>
  );
}

/** Leads to the partners who set integrations up. */
export function IntegrationsPromoBanner({ placement }: { placement: string }) {
  // The placement is the caller's, so that clicks on the same banner can be told apart by page.
  function openPartners(): void {
    track().externalLinkClicked({ name: "find_a_partner", placement });
    openExternalUrl(getConfig().developers.partnerDirectory);
  }
  return (
    <PromoBanner
      secondaryButton={{ label: "Find a partner", kind: "secondary", handleClick: openPartners }}
      additionalContent={<PartnerIllustration />}
      additionalContentClassName={styles.illustration}
    >
      <Heading size="xs">Need help setting up integrations?</Heading>
      <Text as="div">Work with a verified partner who can connect your tools and handle the setup for you.</Text>
    </PromoBanner>
  );
}
