/*
 * Promotes the website widget with a wide banner that is a link as a whole. The caller chooses the
 * target, and the overview shows this banner in place of the widget's ordinary card.
 */
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { PageLink } from "@/routing/PageLink";
import { ChannelHero, ChannelHeroRow } from "../frame/ChannelHero";
import { MethodLogos } from "../websites/MethodLogos";
import { WidgetIllustration } from "../websites/WidgetIllustration";
import { IconChip } from "./CardParts";
import styles from "./Overview.module.css";

export function WebsiteWidgetHero({ target }: { target: string }) {
  // The button inside has no handler, since a click on it bubbles up to this link. It is also kept
  // out of the tab order, where it would be a second stop for the same destination.
  return (
    <PageLink to={target} className={styles.link}>
      <ChannelHero className={styles.interactive} illustration={<WidgetIllustration label="Website widget preview" />}>
        <ChannelHeroRow>
          <IconChip icon={ChatModernWindow} />
          <Heading as="h2" size="md" bold>
            Website widget
          </Heading>
        </ChannelHeroRow>
        <Text className={styles.description}>
          Chat with visitors in real time while they browse your website. <br />
          Connect using WordPress, Shopify, GTM, or a code snippet.
        </Text>
        <ChannelHeroRow>
          <Button kind="primary" tabIndex={-1}>
            Connect
          </Button>
          <MethodLogos label="Available installation methods" />
        </ChannelHeroRow>
      </ChannelHero>
    </PageLink>
  );
}
