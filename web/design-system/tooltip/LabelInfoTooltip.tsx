import type { ReactNode } from "react";
import { Info } from "@/icons/lib/Info";
import { Icon } from "../icon/Icon";
import { Tooltip } from "./Tooltip";

/** An info icon that explains the label beside it. */
export function LabelInfoTooltip({ content }: { content: ReactNode }) {
  return (
    <Tooltip kind="invert" placement="right" triggerRenderer={<Icon source={Info} size="small" />}>
      {content}
    </Tooltip>
  );
}
