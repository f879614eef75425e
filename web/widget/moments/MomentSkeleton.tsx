/*
 * Draws a placeholder of shimmering blocks while a Moment loads. It fills its positioned parent
 * and is hidden from assistive technology.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { Column, REDUCED_MOTION, Row } from "../elements/layout";

/**
 * The gradient is twice as wide as its block, so for a block of 100px, 150% is an offset of -150px
 * and -50% one of 50px. This move of 200px equals one repeat of the gradient, so the loop has no
 * jump.
 */
const sweep = keyframes({ from: { backgroundPosition: "150% 0" }, to: { backgroundPosition: "-50% 0" } });

const Cover = styled(Column)(({ theme }) => ({
  position: "absolute",
  inset: 0,
  gap: 16,
  padding: 16,
  overflow: "hidden",
  background: theme.colors.surface,
}));

const Block = styled.div(({ theme }) => ({
  flexShrink: 0,
  borderRadius: theme.borderRadius.md,
  backgroundColor: theme.colors.surfaceVariant,
  backgroundImage: `linear-gradient(90deg, transparent 25%, rgba(255, 255, 255, ${theme.variant === "dark" ? 0.08 : 0.85}) 50%, transparent 75%)`,
  backgroundSize: "200% 100%",
  animation: `${sweep} 1.6s ease-in-out infinite`,
  [REDUCED_MOTION]: { animation: "none", backgroundImage: "none" },
}));

/**
 * The `key` is for blocks that come from a `map`, where React needs one to tell siblings apart.
 */
const block = (width: number | string, height: number, key?: number) => <Block key={key} style={{ width, height }} />;

/** The outline of a product page, which most Moments resemble. */
export function MomentSkeleton({ visible }: { visible: boolean }) {
  if (!visible) return null;
  return (
    <Cover aria-hidden>
      {block("100%", 180)}
      {block("70%", 19)}
      {block("100%", 1)}
      <Column gap={10}>
        {block("25%", 17)}
        <Row gap={8}>{[1, 2, 3, 4, 5].map((key) => block(36, 36, key))}</Row>
        <Row gap={8}>{[1, 2, 3].map((key) => block(60, 32, key))}</Row>
      </Column>
      <Row gap={8} verticalAlign="center" style={{ marginTop: "auto" }}>
        <div style={{ flex: 1 }}>{block(70, 24)}</div>
        {block(106, 44)}
        {block(101, 44)}
      </Row>
    </Cover>
  );
}
