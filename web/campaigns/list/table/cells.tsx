/*
 * Holds the table cells that need more than a formatted value: the name with the state of an AI
 * agent, the conversion rate with an explanation, and the link to the reports. `COLUMNS` in the
 * table renders them with values from the row.
 */
import { Button } from "@/design-system/button/Button";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { OverflowTooltipText } from "@/design-system/tooltip/OverflowTooltipText";
import { getConfig } from "@/foundation/config/config.instance";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber, isFiniteNumber } from "@/foundation/format/numbers";
import { AiAgentStateTag } from "../../ai-agent/AiAgentStateTag";
import { useAiCampaignAgentState } from "../../ai-agent/use-ai-campaign-agent-state";
import type { Campaign } from "../../model/campaign.types";
import styles from "./CampaignsTable.module.css";

export function CampaignNameCell({ campaign }: { campaign: Campaign }) {
  // Calling a hook for each row is possible because this is a component and not a plain render
  // function. A campaign without a state gets just its name.
  const agentState = useAiCampaignAgentState(campaign);
  return (
    <div className={styles.name}>
      <OverflowTooltipText text={campaign.name} tooltip={{ placement: "right", portal: true }} />
      {agentState && (
        <div className={styles.name__state}>
          <AiAgentStateTag state={agentState} size="md" />
        </div>
      )}
    </div>
  );
}

interface ConversionCellProps {
  value?: number;
  displayedCount?: number;
  acceptedCount?: number;
}

export function ConversionCell({ value, displayedCount, acceptedCount = 0 }: ConversionCellProps) {
  // No displays means no rate, so a count of 0 gives a dash even if `value` is 0. With 40 displays
  // and a `value` of 0, the rate is shown, and the note says 0 out of 40. A missing or non-finite
  // `value` also gives a dash.
  if (!displayedCount || !isFiniteNumber(value)) return "-";
  return (
    <div className={styles.conversion}>
      <InfoNote text="How this is calculated">
        <b>{formatNumber(acceptedCount)}</b> out of {formatNumber(displayedCount)} customers started a chat from this
        campaign
      </InfoNote>
      {formatPercentage(value, "-", { decimals: 2 })}
    </div>
  );
}

export function ReportsCell({ id }: { id: string }) {
  // The base URL has to end with a slash, as the path is appended without one. The brackets pass
  // the id as a list with one entry.
  const href = `${getConfig().web.quintaroAgentApp}reports/greetings?greeting[]=${id}`;
  return (
    <Button kind="link" size="sm" href={href} target="_blank" rel="noopener noreferrer">
      Reports
    </Button>
  );
}
