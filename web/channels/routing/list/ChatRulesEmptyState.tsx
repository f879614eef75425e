/*
 * Builds the placeholder for a rules list without rows. The caller's texts and action go straight
 * to the shared empty state, while the channel only decides which logo and label the drawing
 * beside them carries. The drawing wires one channel panel to three sample teams.
 */
import type { ReactNode } from "react";
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Connector, IconTile, Panel, Words } from "@/design-system/illustration/shapes";
import { UsersGroup } from "@/icons/lib/UsersGroup";
import { ChannelEmptyState } from "../../kit/ChannelPromo";
import { type ChatRoutingChannel, getRoutingChannelIcon, getRoutingChannelLabel } from "../chat-routing-channel";
import { ChatRoutingStrings as strings } from "../chat-routing-strings";

interface ChatRulesEmptyStateProps {
  channel: ChatRoutingChannel;
  title: string;
  description: string;
  action: ReactNode;
}

export function ChatRulesEmptyState({ channel, action, ...texts }: ChatRulesEmptyStateProps) {
  return (
    <ChannelEmptyState
      variant="setup"
      {...texts}
      actions={action}
      illustration={<RoutingIllustration channel={channel} />}
    />
  );
}

/**
 * `y` is the top edge of a team's panel. Panels are 40 high, so each connector ends at `y + 20`,
 * the middle: 52, 110 and 148 + 20 = 168. The lines start at 110 because the channel panel's
 * middle is 66 + 88 / 2, which makes the one to Support level. Moving a panel means moving its
 * connector's end too.
 */
const TEAMS = [
  { name: "Sales", y: 32, tone: "green" },
  { name: "Support", y: 90, tone: "blue" },
  { name: "Billing", y: 148, tone: "purple" },
] as const;

function RoutingIllustration({ channel }: { channel: ChatRoutingChannel }) {
  const Logo = getRoutingChannelIcon(channel);
  return (
    <Illustration label={strings.emptyState.imageAlt}>
      {TEAMS.map(({ name, y, tone }) => (
        <g key={name}>
          <Connector tone={tone} d={`M156 110C196 110 186 ${y + 20} 226 ${y + 20}`} />
          <Panel x={230} y={y} width={104} height={40}>
            <IconTile x={8} y={8} size={24} tone={tone} icon={UsersGroup} />
            <Words x={40} y={15}>
              {name}
            </Words>
          </Panel>
        </g>
      ))}
      <Panel x={26} y={66} width={126} height={88}>
        <Logo aria-hidden x={12} y={11} width={18} height={18} />
        <Words x={36} y={15} size={9}>
          {getRoutingChannelLabel(channel)}
        </Words>
        <Bubble x={12} y={42} widths={[74, 48]} />
      </Panel>
    </Illustration>
  );
}
