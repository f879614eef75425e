/*
 * Shows the tooltip and the components built on it, each export being one scene. Where `isVisible`
 * is set, the tooltip is open without any interaction; elsewhere the reader has to hover, focus or
 * click. Fixed heights and paddings in the scenes keep room for the open tooltips, and callbacks
 * that have nothing to do get a noop.
 */
import { noop } from "@/foundation/async/noop";
import { Button } from "../button/Button";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { LabelInfoTooltip } from "./LabelInfoTooltip";
import { OverflowTooltipText } from "./OverflowTooltipText";
import { PrivacyNoticeInfoTooltip } from "./PrivacyNoticeInfoTooltip";
import { Tooltip } from "./Tooltip";
import { TooltipInfo } from "./TooltipInfo";
import { TooltipMedia } from "./TooltipMedia";
import { TruncatedSubtitle } from "./TruncatedSubtitle";

/**
 * The markup is percent-encoded by hand: a bare "#" in a colour would start a URL fragment, so it
 * is written as %23. Single quotes inside spare escapes in the string.
 */
const IMAGE =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 160 90'%3E%3Crect width='160' height='90' fill='%23c2dbfe'/%3E%3Ccircle cx='80' cy='45' r='24' fill='%230066ff'/%3E%3C/svg%3E";

/**
 * The triggers are plain strings here, which shows that a trigger needn't be an element. The
 * padding above leaves room for the tooltips.
 */
export function Kinds() {
  return (
    <Flex gap="140px" style={{ padding: "48px 60px 0" }}>
      <Tooltip isVisible triggerRenderer="basic">
        Transferred to Sales
      </Tooltip>
      <Tooltip isVisible kind="invert" triggerRenderer="invert">
        Transferred to Sales
      </Tooltip>
      <Tooltip isVisible kind="validation" triggerRenderer="validation">
        Enter a whole address
      </Tooltip>
    </Flex>
  );
}

/**
 * None of these gets `isVisible`, so they open and close by themselves. The second one swaps hover
 * for click, which takes both props: one turns the hover off, the other turns the click on.
 */
export function OnHover() {
  return (
    <Flex gap="24px" style={{ flexWrap: "wrap" }}>
      <Tooltip triggerRenderer={<Button>Point at me</Button>}>A short explanation</Tooltip>
      <Tooltip triggerRenderer={<Button>Click me</Button>} triggerOnHover={false} triggerOnClick placement="right">
        It stays until you click elsewhere
      </Tooltip>
      <Flex gap="4px">
        <Text>Routing</Text>
        <LabelInfoTooltip content="How chats find their agent" />
      </Flex>
      <PrivacyNoticeInfoTooltip ariaLabel="What happens to your data">
        It stays in your region.
      </PrivacyNoticeInfoTooltip>
    </Flex>
  );
}

/**
 * The close button is shown but has no effect, because the visibility is fixed.
 */
export function Information() {
  return (
    <Flex alignItems="flex-start" style={{ height: 130, padding: "0 0 0 40px" }}>
      <Tooltip isVisible kind="invert" placement="bottom-start" triggerRenderer={<Text>First response time</Text>}>
        <TooltipInfo
          theme="invert"
          title="First response time"
          text="From the customer's first message to the first answer of an agent."
          handleCloseAction={noop}
        />
      </Tooltip>
    </Flex>
  );
}

/**
 * The theme is set twice, since the tooltip draws the surface and the media part its contents. The
 * tooltip has no kind called "default", so that theme passes undefined.
 */
export function Media() {
  return (
    <Flex gap="280px" style={{ height: 360, padding: "0 40px" }} alignItems="flex-start">
      {(["default", "invert"] as const).map((theme) => (
        <Tooltip
          key={theme}
          isVisible
          kind={theme === "invert" ? "invert" : undefined}
          placement="bottom-start"
          triggerRenderer={<Text>{theme}</Text>}
        >
          <TooltipMedia
            theme={theme}
            image={{ src: IMAGE, alt: "" }}
            title="Meet the new inbox"
            text="Chats and tickets in one place, sorted by who waits longest."
            handleCloseAction={noop}
            primaryButton={{ label: "Show me", handleClick: noop }}
            secondaryButton={{ label: "Later", handleClick: noop }}
          />
        </Tooltip>
      ))}
    </Flex>
  );
}

/**
 * In a column of 220 pixels the long text is cut off after one line, after two lines and as a
 * subtitle. "Short" fits, so hovering it shows nothing.
 */
export function Overflow() {
  const text = "A subject line that is a good deal longer than the column it has to fit into";
  return (
    <div style={{ width: 220 }}>
      <OverflowTooltipText text={text} />
      <OverflowTooltipText text={text} lineClamp={2} />
      <OverflowTooltipText text="Short" />
      <TruncatedSubtitle text={text} />
    </div>
  );
}

/**
 * An arrow pointing up, drawn in a square of 42 units with its tip at the middle of the top edge.
 */
const ARROW =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 42 42' fill='none' stroke='%230066ff' stroke-width='2' stroke-linecap='round' stroke-linejoin='round'%3E%3Cpath d='M21 40V4M13 12l8-8 8 8'/%3E%3C/svg%3E";

/**
 * The image takes the place of the usual arrow, so the default styles and the distance to the
 * trigger are turned off. The text is padded by 44 pixels at the top and left, which keeps it
 * clear of an arrow 42 pixels in size.
 */
export function ImagesAsArrows() {
  return (
    <Flex gap="120px" alignItems="flex-start" style={{ height: 110, paddingLeft: 40 }}>
      {(["bottom", "bottom-start", "right-start"] as const).map((placement) => (
        <Tooltip
          key={placement}
          isVisible
          disableDefaultStyles
          customArrow={ARROW}
          placement={placement}
          offsetMainAxis={0}
          triggerRenderer={<Text>{placement}</Text>}
        >
          <Text as="div" style={{ padding: "44px 0 0 44px" }}>
            Start here
          </Text>
        </Tooltip>
      ))}
    </Flex>
  );
}
