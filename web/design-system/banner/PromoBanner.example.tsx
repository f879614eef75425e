/*
 * Shows promotional banners and cards in their layouts, with buttons that do nothing.
 */
import { noop } from "@/foundation/async/noop";
import { Flex } from "../flex/Flex";
import { Heading } from "../heading/Heading";
import { Text } from "../text/Text";
import { PromoBanner } from "./PromoBanner";
import { PromoCard } from "./PromoCard";

/**
 * An inline picture, so the examples load nothing; "%23" stands for "#", which would otherwise
 * start the URL's fragment.
 */
const IMAGE =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' width='160' height='90'%3E%3Crect width='160' height='90' rx='8' fill='%23c2dbfe'/%3E%3Ccircle cx='80' cy='45' r='24' fill='%230066ff'/%3E%3C/svg%3E";

/**
 * Shared by the horizontal and vertical banners, so that only their layout and colours differ.
 */
const content = (
  <>
    <Heading size="xs">Answer while you sleep</Heading>
    <Text>An AI agent takes the first questions and hands over the rest.</Text>
  </>
);
const buttons = {
  primaryButton: { label: "Create an agent", handleClick: noop },
  secondaryButton: { label: "Learn more", handleClick: noop },
};

/**
 * Both colour kinds, one below the other. The picture has an empty `alt` because it is only
 * decoration.
 */
export function Horizontal() {
  return (["default", "dark"] as const).map((kind) => (
    <div key={kind} style={{ marginBottom: 16 }}>
      <PromoBanner kind={kind} {...buttons} additionalContent={<img src={IMAGE} alt="" height={64} />} onClose={noop}>
        {content}
      </PromoBanner>
    </div>
  ));
}

/**
 * The fixed width stands in for a narrow place such as a side column.
 */
export function Vertical() {
  return (
    <div style={{ width: 300 }}>
      <PromoBanner variant="vertical" {...buttons} onClose={noop}>
        {content}
      </PromoBanner>
    </div>
  );
}

/**
 * The same content in both card layouts. `flex-start` keeps each card at its own height instead of
 * stretching the shorter one.
 */
export function Cards() {
  return (
    <Flex gap="16px" alignItems="flex-start" style={{ flexWrap: "wrap" }}>
      <div style={{ width: 220 }}>
        <PromoCard imageSrc={IMAGE} description="Greet visitors who hesitate." ctaLabel="Create a campaign" />
      </div>
      <div style={{ width: 340 }}>
        <PromoCard
          layout="horizontal"
          imageSrc={IMAGE}
          description="Greet visitors who hesitate."
          ctaLabel="Create a campaign"
        />
      </div>
    </Flex>
  );
}
