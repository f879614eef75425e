/*
 * Puts an info note with the given tooltip next to a column's header text, in the same small bold
 * type as plain headers.
 */
import type { ReactNode } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { Flex } from "../flex/Flex";
import { Text } from "../text/Text";
import { SpacingToken } from "../tokens/design-tokens";
import { InfoNote, type InfoNoteProps } from "../tooltip/InfoNote";

interface TableHeaderWithTooltipProps {
  tooltip: ReactNode;
  /**
   * Limited to these two, so the spread can't replace the note's text.
   */
  tooltipProps?: Pick<InfoNoteProps, "placement" | "className">;
  children: ReactNode;
}

export function TableHeaderWithTooltip({ tooltip, tooltipProps, children }: TableHeaderWithTooltipProps) {
  return (
    <Flex gap={cssVar(SpacingToken.Spacing2)}>
      <Text size="sm" bold>
        {children}
      </Text>
      <InfoNote text="More information" {...tooltipProps}>
        {tooltip}
      </InfoNote>
    </Flex>
  );
}
