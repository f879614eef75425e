import type { ReactNode } from "react";
import { cssVar } from "@/foundation/react/css-var";
import { Info } from "@/icons/lib/Info";
import { Flex } from "../flex/Flex";
import { Icon } from "../icon/Icon";
import { Text } from "../text/Text";
import { SpacingToken } from "../tokens/design-tokens";
import { Tooltip } from "../tooltip/Tooltip";
import type { TooltipProps } from "../tooltip/tooltip.types";

interface TableHeaderWithTooltipProps {
  tooltip: ReactNode;
  tooltipProps?: Omit<TooltipProps, "children" | "triggerRenderer">;
  children: ReactNode;
}

export function TableHeaderWithTooltip({ tooltip, tooltipProps, children }: TableHeaderWithTooltipProps) {
  return (
    <Flex gap={cssVar(SpacingToken.Spacing2)}>
      <Text size="sm" bold>
        {children}
      </Text>
      <Tooltip
        kind="invert"
        placement="top"
        portal
        {...tooltipProps}
        triggerRenderer={<Icon source={Info} size="small" />}
      >
        {tooltip}
      </Tooltip>
    </Flex>
  );
}
