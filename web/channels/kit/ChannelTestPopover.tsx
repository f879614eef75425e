/*
 * Renders a small button that opens a popover with the same `link` in three forms: a QR code for a
 * phone, a field to copy from, and a button that opens it in a new tab. The whole popover is
 * wrapped in a guide that points at it while `hasGuide` is set and the settings store has no
 * record that this channel's guide was displayed. Dismissing the guide and opening the popover
 * both write that record, so either one ends the guide.
 */
import { Button } from "@/design-system/button/Button";
import { CopyField } from "@/design-system/copy-field/CopyField";
import { Heading } from "@/design-system/heading/Heading";
import { Popover } from "@/design-system/popover/Popover";
import { QrCode } from "@/design-system/qr-code/QrCode";
import { Text } from "@/design-system/text/Text";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelGuide } from "./ChannelGuide";
import styles from "./ChannelTestPopover.module.css";

interface ChannelTestPopoverProps {
  channel: "whatsapp" | "messenger" | "instagram" | "telegram";
  /** Opens a conversation with the business in the channel's own app. */
  link: string;
  /** This row gets the channel's test guide, until the user has seen it. */
  hasGuide: boolean;
}

/** The "Open" button of a row: a QR code and a link with which to write to the business as a customer. */
export function ChannelTestPopover({ channel, link, hasGuide }: ChannelTestPopoverProps) {
  const analytics = useOmnichannelAnalytics(channel);
  const name = getIntegratedChatChannelName(channel);
  // The flag is kept per channel: having seen the WhatsApp guide doesn't hide the one for
  // Telegram.
  const isGuideDisplayed = useSettingsStore((state) => state.channelTestGuide[channel].displayed);
  // The store's setter takes the channel first and returns the callback that marks it. The call
  // with `channel` therefore belongs here in the render, and the result is handed on uncalled.
  // Calling it here would mark the guide as displayed before the user saw it.
  const markGuideDisplayed = useSettingsStore((state) => state.setChannelTestGuideDisplayed)(channel);
  const title = `Test ${name}`;
  return (
    <ChannelGuide
      isVisible={hasGuide && !isGuideDisplayed}
      title={`Check your ${name} connection`}
      text={`Send a message from ${name} and check that it appears in your inbox as a new chat.`}
      onDismiss={markGuideDisplayed}
    >
      <Popover
        portal
        placement="bottom-end"
        floatingStrategy="fixed"
        ariaLabel={title}
        onOpen={markGuideDisplayed}
        triggerRenderer={
          <Button size="sm" onClick={() => analytics.trackTestChannelButtonClicked("settings")}>
            Open
          </Button>
        }
      >
        <div className={styles.panel}>
          <div>
            <Heading as="h2" size="xs">
              {title}
            </Heading>
            <Text as="div" className={styles.hint}>
              Scan the code with your phone and send a message. It appears in your inbox as a new chat.
            </Text>
          </div>
          <div className={styles.code}>
            <QrCode value={link} size={136} />
          </div>
          <CopyField label="Link" hideLabel value={link} />
          <Button icon={OpenInNew} iconPosition="right" href={link} target="_blank" rel="noopener noreferrer">
            Open {name}
          </Button>
        </div>
      </Popover>
    </ChannelGuide>
  );
}
