import { useTheme } from "@emotion/react";
import styled from "@emotion/styled";
import type { ReactNode } from "react";

const Circle = styled.span(({ theme }) => ({
  display: "grid",
  flex: "none",
  placeItems: "center",
  width: 24,
  height: 24,
  borderRadius: "50%",
  background: theme.colors.cta,
  color: theme.colors.ctaText,
  svg: { width: 14, height: 14 },
  ":empty": { background: "none" },
}));

/** Takes the place of the agent's avatar beside a form or prompt. Without children it only keeps that place. */
export const MessageRowIcon = ({ children }: { children?: ReactNode }) => <Circle aria-hidden>{children}</Circle>;

export const useShowsRowIcons = () => useTheme().name !== "modern";
