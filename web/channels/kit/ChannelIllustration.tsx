/*
 * Draws a phone with a conversation on the left, an inbox on the right and a card for the new chat
 * on top of the inbox. The channel determines the tone, the logo and the name on the phone; the
 * rest is the same for each channel.
 */
import { Illustration, type Tone } from "@/design-system/illustration/Illustration";
import { Bubble, Connector, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";

/**
 * The Record type requires a tone for each chat channel, so adding a channel without one fails the
 * type check.
 */
const TONES: Record<ChatChannel, Tone> = {
  whatsapp: "green",
  messenger: "blue",
  instagram: "purple",
  telegram: "blue",
  twilio: "purple",
  sms: "green",
};

/** A message on a customer's phone becomes a chat in the inbox. */
export function ChannelIllustration({ channel, label }: { channel: ChatChannel; label?: string }) {
  // Capitalised because JSX takes a lowercase name for a plain element.
  const Logo = getChannelIcon(channel);
  // Later shapes are painted over earlier ones, so the card has to come last. It spans 158 to 346
  // across and juts out past the inbox, which spans 164 to 336.
  return (
    <Illustration tone={TONES[channel]} label={label}>
      <Panel x={24} y={30} width={100} height={160}>
        <Logo aria-hidden x={10} y={11} width={18} height={18} />
        <Words x={33} y={15} size={9}>
          {getIntegratedChatChannelName(channel)}
        </Words>
        <Bubble x={24} y={44} widths={[46, 30]} own />
        <Bubble x={10} y={84} widths={[42, 24]} />
        <Bubble x={44} y={124} widths={[26]} own />
      </Panel>
      <Connector d="M130 92C146 92 142 76 158 76" />
      <Panel x={164} y={30} width={172} height={160}>
        <Words x={14} y={12}>
          Inbox
        </Words>
        <Person x={14} y={84} tone="yellow" />
        <Lines x={44} y={88} widths={[52, 96]} heading />
        <Person x={14} y={120} tone="gray" />
        <Lines x={44} y={124} widths={[64, 78]} heading />
      </Panel>
      <Panel x={158} y={62} width={188} height={42}>
        <Person x={12} y={9} size={24} />
        <Words x={44} y={10} size={9}>
          New chat
        </Words>
        <Words x={44} y={23} size={8} muted>
          Hi! Is this still in stock?
        </Words>
        <Logo aria-hidden x={160} y={12} width={18} height={18} />
      </Panel>
    </Illustration>
  );
}
