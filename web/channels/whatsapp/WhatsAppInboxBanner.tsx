/*
 * Shows a hint in the inbox about getting WhatsApp chats there, until the user closes it. The
 * settings store holds the dismissal: closing the banner sets the flag, and the component then
 * renders nothing. It has no state of its own, so the store decides whether it comes back.
 */
import { PromoBanner } from "@/design-system/banner/PromoBanner";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { ChannelIllustration } from "../kit/ChannelIllustration";
import styles from "./whatsapp.module.css";

export function WhatsAppInboxBanner() {
  const isDismissed = useSettingsStore((state) => state.whatsAppBannerDismissed);
  const setDismissed = useSettingsStore((state) => state.setWhatsAppBannerDismissed);
  // Stands after both store hooks, because React needs the same hooks to run in each render.
  if (isDismissed) return null;
  return (
    <PromoBanner
      onClose={() => setDismissed(true)}
      additionalContent={
        <div className={styles.illustration}>
          <ChannelIllustration channel="whatsapp" label="WhatsApp chats in inbox promo banner" />
        </div>
      }
    >
      <Heading as="h2" size="xs">
        Make sure WhatsApp chats land in inbox
      </Heading>
      <Text as="div" className={styles.hint}>
        Open a chat, send a WhatsApp message, and see it appear as a new chat in your inbox.
      </Text>
    </PromoBanner>
  );
}
