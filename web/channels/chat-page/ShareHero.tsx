/*
 * Renders the top block of the chat page settings: a drawn preview, a heading, a box that copies
 * the link, and a short list of benefits. The link comes in as a prop and passes straight down to
 * the copy box, which holds the only changing state, a flag that says whether the copy has
 * happened. An empty link is a valid input: the block still renders, but its copy button is
 * disabled.
 */
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { Input } from "@/design-system/input/Input";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useCopyToClipboard } from "@/foundation/files/clipboard";
import { logError } from "@/foundation/observability/log-error";
import { Check } from "@/icons/lib/Check";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import { Link } from "@/icons/lib/Link";
import { track } from "@/services/analytics/analytics.instance";
import { ChannelHero } from "../frame/ChannelHero";
import styles from "./ChatPage.module.css";

const BENEFITS = ["No website or code needed", "Works on any device", "Chats arrive in your inbox like any other"];

function ChatPageIllustration() {
  return (
    <Illustration tone="purple" label="chat page preview">
      <Panel x={88} y={22} width={200} height={176}>
        <Person x={85} y={14} size={30} />
        <Lines x={66} y={52} widths={[68]} heading />
        <Bubble x={14} y={74} widths={[100, 62]} />
        <Bubble x={86} y={116} widths={[80, 52]} own />
      </Panel>
      <Panel x={34} y={160} width={132} height={42}>
        <IconTile x={9} y={9} size={24} icon={Link} tone="green" />
        <Words x={41} y={16}>
          Chat with us
        </Words>
      </Panel>
    </Illustration>
  );
}

/**
 * The wrapper's width follows the length of the link at 0.8ch for each character, rounded up: a
 * link of 41 characters gives 32.8, so 33ch. The input itself is disabled, so the button beside it
 * is the way to copy.
 */
function LinkBox({ link }: { link: string }) {
  const { isCopied, copyText } = useCopyToClipboard();
  async function copy() {
    try {
      // Awaited so that the analytics event is sent only after the copy has succeeded. A rejection
      // skips the event and lands in the catch block, which logs it and tells the user to copy by
      // hand.
      await copyText(link);
      track().chatPageLinkCopied({ location: "settings" });
    } catch (error) {
      logError("Failed to copy text to clipboard:", error);
      window.alert("Failed to copy to clipboard. Please try again or copy manually.");
    }
  }
  return (
    <div className={styles["link-box"]}>
      <div style={{ width: `${Math.ceil(link.length * 0.8)}ch` }}>
        <Input aria-label="Chat page link" value={link} className={styles.link} disabled />
      </div>
      <Button
        icon={isCopied ? Check : ContentCopy}
        iconProps={isCopied ? { color: DesignToken.ContentBasicPositive } : undefined}
        disabled={!link}
        onClick={copy}
      >
        {isCopied ? "Copied" : "Copy link"}
      </Button>
    </div>
  );
}

export function ShareHero({ link }: { link: string }) {
  return (
    <ChannelHero illustration={<ChatPageIllustration />}>
      <Heading as="h2" size="md">
        Share your chat page with customers
      </Heading>
      <Text className={styles.quiet}>
        Share a <b>direct link to your chat</b> in newsletters, websites, and social media so customers always have a
        way to chat with you.
      </Text>
      <LinkBox link={link} />
      <ul className={styles.benefits}>
        {BENEFITS.map((benefit) => (
          <li key={benefit}>
            <Icon source={Check} size="small" color={DesignToken.ContentBasicPositive} />
            <Text semiBold>{benefit}</Text>
          </li>
        ))}
      </ul>
    </ChannelHero>
  );
}
