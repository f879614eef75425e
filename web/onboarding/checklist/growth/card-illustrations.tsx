/*
 * Draws the pictures for the feature cards from shared shapes, each as a component without props
 * that can be rendered as it stands. Positions are fixed numbers. Those inside a Panel fit the
 * panel's own size rather than the canvas: in AiAgentSkills the panel is 154 wide, and its longest
 * line starts at 12 and ends at 134. Later shapes are painted over earlier ones, which matters
 * where they overlap: in SetUpCampaign the first panel ends at 184 and the second starts at 170,
 * so the second has to come last.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import {
  Bars,
  Bubble,
  Chip,
  Connector,
  IconTile,
  Lines,
  Panel,
  Person,
  Words,
} from "@/design-system/illustration/shapes";
import { AiAgentFilled } from "@/icons/lib/AiAgentFilled";
import { CannedResponse } from "@/icons/lib/CannedResponse";
import { Contact } from "@/icons/lib/Contact";
import { Discount } from "@/icons/lib/Discount";
import { Group } from "@/icons/lib/Group";
import { Package } from "@/icons/lib/Package";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { Sparkles } from "@/icons/lib/Sparkles";
import { Webhook } from "@/icons/lib/Webhook";

/**
 * Shared by all the pictures so that the cards line up. The shapes are placed for this canvas and
 * don't follow a change of it: the panel in ReplySuggestions runs from 56 to 292 and leaves 28 at
 * the right. Connector paths are tied to the panels in the same way. In SetUpChatRouting the upper
 * path turns at 110, rises from 80 to 46 and stops at 148, four short of the panel at 152, whose
 * middle is 24 + 44 / 2 = 46. Whoever moves that panel has to edit the path too.
 */
const SIZE = { width: 320, height: 160 };

/** An AI agent that looks an order up. */
export const AiAgentSkills = () => (
  <Illustration {...SIZE} tone="purple">
    <Bubble x={28} y={26} widths={[96]} />
    <IconTile x={266} y={58} size={24} icon={AiAgentFilled} />
    <Panel x={104} y={58} width={154} height={76}>
      <IconTile x={12} y={12} size={22} icon={Package} tone="green" />
      <Words x={42} y={12}>
        Order status
      </Words>
      <Words x={42} y={25} size={8} muted>
        Skill used
      </Words>
      <Lines x={12} y={46} widths={[122, 84]} />
    </Panel>
  </Illustration>
);

/** A reply that waits to be sent. */
export const ReplySuggestions = () => (
  <Illustration {...SIZE}>
    <Person x={26} y={24} size={22} tone="gray" />
    <Bubble x={56} y={22} widths={[118, 74]} />
    <Panel x={56} y={74} width={236} height={62}>
      <IconTile x={12} y={12} size={20} icon={Sparkles} tone="purple" />
      <Lines x={42} y={14} widths={[172, 146]} heading />
      <Chip x={42} y={38} width={50}>
        Use reply
      </Chip>
    </Panel>
  </Illustration>
);

/** A shortcut that becomes a whole reply. */
export const CreateCannedResponse = () => (
  <Illustration {...SIZE} tone="yellow">
    <Panel x={30} y={28} width={260} height={104}>
      <IconTile x={14} y={14} size={24} icon={CannedResponse} />
      <Chip x={48} y={18} width={54}>
        #shipping
      </Chip>
      <Lines x={14} y={52} widths={[222, 230, 204, 96]} />
    </Panel>
  </Illustration>
);

/** One customer, two teams. */
export const SetUpChatRouting = () => (
  <Illustration {...SIZE} tone="green">
    <Person x={30} y={65} size={30} tone="gray" />
    <Connector d="M68 80H110V46H148" />
    <Connector d="M110 80V114H148" />
    <Panel x={152} y={24} width={138} height={44}>
      <IconTile x={10} y={10} size={24} icon={Group} />
      <Words x={44} y={17}>
        Sales
      </Words>
    </Panel>
    <Panel x={152} y={92} width={138} height={44}>
      <IconTile x={10} y={10} size={24} icon={Group} tone="blue" />
      <Words x={44} y={17}>
        Support
      </Words>
    </Panel>
  </Illustration>
);

/** A customer's details, filled in during the chat. */
export const ManageCustomerFields = () => (
  <Illustration {...SIZE}>
    <Panel x={60} y={22} width={200} height={116}>
      <Person x={14} y={14} size={24} />
      <Lines x={46} y={20} widths={[70]} heading />
      <Words x={14} y={54} size={8} muted>
        Company size
      </Words>
      <Chip x={104} y={50} width={44}>
        11–50
      </Chip>
      <Words x={14} y={76} size={8} muted>
        Budget
      </Words>
      <Chip x={104} y={72} width={44}>
        $5,000
      </Chip>
      <Lines x={14} y={98} widths={[56]} />
      <Lines x={104} y={98} widths={[38]} />
    </Panel>
  </Illustration>
);

/** The questions before a chat. */
export const SetUpPreChatForm = () => (
  <Illustration {...SIZE} tone="purple">
    <Panel x={82} y={16} width={156} height={128}>
      <IconTile x={12} y={12} size={20} icon={Contact} />
      <Words x={40} y={17}>
        Before we start
      </Words>
      <Panel x={12} y={42} width={132} height={20} />
      <Lines x={20} y={49} widths={[44]} />
      <Panel x={12} y={68} width={132} height={20} />
      <Lines x={20} y={75} widths={[58]} />
      <Chip x={12} y={100} width={62}>
        Start chat
      </Chip>
    </Panel>
  </Illustration>
);

/** A lead on its way into another system. */
export const CreateWorkflow = () => (
  <Illustration {...SIZE} tone="green">
    <Panel x={26} y={52} width={112} height={56}>
      <Person x={12} y={14} size={26} />
      <Words x={46} y={15}>
        New lead
      </Words>
      <Lines x={46} y={32} widths={[46]} />
    </Panel>
    <Connector d="M142 80H178" />
    <Panel x={182} y={52} width={112} height={56}>
      <IconTile x={12} y={15} size={26} icon={Webhook} tone="yellow" />
      <Words x={46} y={15}>
        Your CRM
      </Words>
      <Lines x={46} y={32} widths={[50]} />
    </Panel>
  </Illustration>
);

/** A greeting beside an abandoned cart, and what it brings in. */
export const SetUpCampaign = () => (
  <Illustration {...SIZE} tone="yellow">
    <Panel x={28} y={30} width={156} height={78}>
      <IconTile x={12} y={12} size={24} icon={ShoppingCart} />
      <Words x={46} y={12}>
        Still thinking?
      </Words>
      <Lines x={46} y={28} widths={[92]} />
      <Chip x={46} y={48} width={72}>
        Back to cart
      </Chip>
    </Panel>
    <Panel x={170} y={66} width={122} height={70}>
      <Words x={12} y={10} size={8} muted>
        Carts recovered
      </Words>
      <Bars x={12} y={26} width={98} height={32} values={[0.25, 0.4, 0.5, 0.75, 1]} tone="green" />
    </Panel>
  </Illustration>
);

/** An AI agent that recommends a product at a discount. */
export const ProductRecommendation = () => (
  <Illustration {...SIZE}>
    <Bubble x={28} y={20} widths={[104]} />
    <Panel x={118} y={52} width={140} height={88}>
      <IconTile x={12} y={12} size={40} icon={Package} tone="gray" />
      <Lines x={62} y={16} widths={[62, 44]} heading />
      <IconTile x={12} y={62} size={16} icon={Discount} tone="green" />
      <Chip x={34} y={62} width={48} tone="green">
        10% off
      </Chip>
    </Panel>
    <IconTile x={266} y={52} size={24} icon={AiAgentFilled} tone="purple" />
  </Illustration>
);
