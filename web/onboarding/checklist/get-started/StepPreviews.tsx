/*
 * Draws six pictures for the themes of the get-started steps out of shared illustration shapes.
 * They have one canvas size in common, on which panels, icons and connectors are placed by fixed
 * coordinates, while shapes inside a panel are placed from its own corner. The names, counts and
 * addresses in them are sample content, and no picture depends on the workspace. Where shapes
 * overlap, as the chat does with the website in WidgetPreview, the later one is painted on top.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import { Bubble, Chip, Connector, IconTile, Lines, Panel, Person, Words } from "@/design-system/illustration/shapes";
import { Check } from "@/icons/lib/Check";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { FiletypePdf } from "@/icons/lib/FiletypePdf";
import { Sparkles } from "@/icons/lib/Sparkles";
import { World } from "@/icons/lib/World";
import { getChannelIcon } from "@/services/agent-chat/chats/chat-channel";

/**
 * The coordinates below are worked out for this size, so changing it or moving a panel means
 * adjusting its neighbours too. In AiAgentPreview the tiles have their middles at 64 + 20 = 84 and
 * 176 + 20 = 196, where the connectors start, and the panel has its middle at 44 + 96 = 140, where
 * they meet. In EmailsPreview both panels are centred on 140 as well, and the connector runs from
 * 140 to 166 in the gap between 136 and 170.
 */
const SIZE = { width: 360, height: 280 };

/** Sources that become an answer. */
export const AiAgentPreview = () => (
  <Illustration {...SIZE} tone="purple">
    <IconTile x={36} y={64} size={40} icon={World} tone="blue" />
    <IconTile x={36} y={176} size={40} icon={FiletypePdf} tone="yellow" />
    <Connector d="M80 84H112V140H134" />
    <Connector d="M80 196H112V140" />
    <Panel x={138} y={44} width={190} height={192}>
      <IconTile x={14} y={14} size={26} icon={Sparkles} />
      <Words x={48} y={16}>
        AI Agent
      </Words>
      <Words x={48} y={29} size={8} muted>
        Knows your business
      </Words>
      <Bubble x={76} y={58} widths={[76]} own tone="gray" />
      <Bubble x={14} y={92} widths={[124, 110, 62]} />
      <Chip x={14} y={146} width={58}>
        2 sources
      </Chip>
    </Panel>
  </Illustration>
);

/** An e-mail that becomes a ticket. */
export const EmailsPreview = () => (
  <Illustration {...SIZE}>
    <Panel x={28} y={88} width={108} height={104}>
      <IconTile x={14} y={14} size={26} icon={EmailLetter} />
      <Lines x={14} y={54} widths={[72, 80, 48]} heading />
    </Panel>
    <Connector d="M140 140H166" />
    <Panel x={170} y={48} width={164} height={184}>
      <Words x={14} y={14}>
        Tickets
      </Words>
      <Chip x={14} y={40} width={36} tone="green">
        Open
      </Chip>
      <Lines x={60} y={45} widths={[84]} heading />
      <Chip x={14} y={78} width={36} tone="green">
        Open
      </Chip>
      <Lines x={60} y={83} widths={[62]} heading />
      <Chip x={14} y={116} width={42} tone="gray">
        Solved
      </Chip>
      <Lines x={66} y={121} widths={[70]} heading />
      <Chip x={14} y={154} width={42} tone="gray">
        Solved
      </Chip>
      <Lines x={66} y={159} widths={[54]} heading />
    </Panel>
  </Illustration>
);

/** The chat widget on a website. */
export const WidgetPreview = () => (
  <Illustration {...SIZE} tone="green">
    <Panel x={30} y={36} width={300} height={208}>
      <Words x={14} y={11} size={9} muted>
        yourwebsite.com
      </Words>
      <Lines x={20} y={48} widths={[110, 84]} heading />
      <Lines x={20} y={84} widths={[120, 104, 112, 60]} />
    </Panel>
    <Panel x={204} y={82} width={138} height={176}>
      <Person x={12} y={12} size={24} />
      <Lines x={44} y={18} widths={[56, 38]} heading />
      <Bubble x={12} y={52} widths={[72, 50]} />
      <Bubble x={48} y={96} widths={[58]} own />
      <Bubble x={12} y={130} widths={[64]} />
    </Panel>
  </Illustration>
);

/**
 * Listed from the top row down. The panel has room for these four: a fifth row would start at 202
 * and end at 228, below the panel's height of 208, and would find no tone in the list of four.
 */
const CHANNELS = ["whatsapp", "messenger", "instagram", "telegram"] as const;

/** Messages of several channels in one inbox. */
export const ChannelsPreview = () => (
  <Illustration {...SIZE}>
    <Panel x={56} y={36} width={248} height={208}>
      <Words x={16} y={14}>
        Inbox
      </Words>
      {CHANNELS.map((channel, index) => {
        // Needs a capital letter, since JSX takes a lower-case tag for a built-in element and not
        // for a variable.
        const Logo = getChannelIcon(channel);
        // Rows start at 42, 82, 122 and 162, so the last person ends at 188, inside the panel. The
        // logo is 8 smaller than the person, and its offset of 4 centres it in the row.
        const y = 42 + index * 40;
        // The index varies the line widths, so that the rows look like different messages: 60 and
        // 128 in the first, 78 and 86 in the last. The longest ends at 52 + 128 = 180, clear of
        // the logo at 214.
        return (
          <g key={channel}>
            <Person x={16} y={y} size={26} tone={(["green", "blue", "purple", "yellow"] as const)[index]} />
            <Lines x={52} y={y + 5} widths={[60 + index * 6, 128 - index * 14]} heading />
            <Logo aria-hidden x={214} y={y + 4} width={18} height={18} />
          </g>
        );
      })}
    </Panel>
  </Illustration>
);

/** A reply that comes from the business's own address. */
export const DomainPreview = () => (
  <Illustration {...SIZE} tone="yellow">
    <Panel x={40} y={50} width={280} height={150}>
      <Words x={18} y={18} muted>
        From
      </Words>
      <Chip x={52} y={15} width={132}>
        support@yourbusiness.com
      </Chip>
      <Words x={18} y={42} muted>
        To
      </Words>
      <Lines x={52} y={45} widths={[86]} heading />
      <Lines x={18} y={76} widths={[230, 214, 236, 120]} />
    </Panel>
    <Panel x={196} y={176} width={134} height={46}>
      <IconTile x={11} y={11} size={24} icon={Check} tone="green" />
      <Words x={44} y={12}>
        Domain
      </Words>
      <Words x={44} y={25} size={8} muted>
        connected
      </Words>
    </Panel>
  </Illustration>
);

/** Teammates who share the inbox. */
export const TeamPreview = () => (
  <Illustration {...SIZE} tone="purple">
    <Panel x={60} y={44} width={240} height={192}>
      <Words x={18} y={16}>
        Teammates
      </Words>
      <Person x={18} y={44} size={30} tone="blue" />
      <Lines x={60} y={51} widths={[76, 110]} heading />
      <Person x={18} y={88} size={30} tone="green" />
      <Lines x={60} y={95} widths={[64, 98]} heading />
      <Person x={18} y={132} size={30} />
      <Lines x={60} y={139} widths={[84, 104]} heading />
      <Chip x={176} y={139} width={46} tone="green">
        Invited
      </Chip>
    </Panel>
  </Illustration>
);
