/*
 * Builds the tiles of the "ai-agent" group by comparing a period with the one before it. The
 * resolution rate and the chat count are plain figures, while the sales tile depends on the
 * set-up: without a store there is none, with sales it shows them, and otherwise it invites the
 * user to put the agents to work.
 */
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { getReportPath, ReportName } from "../../report-names";
import type { TileFactory } from "./tile.types";
import { compare, compareRates, describeShare, linkTo, readField, toPlainTile } from "./tile-figures";

const reportLink = getReportPath(ReportName.AiAgentPerformance);

export const AI_AGENT_SALES_TEXTS = {
  title: "AI Agent sales",
  description: "Total value of AI Agent sales in USD (based on daily exchange rates).",
};

export const aiResolutionRate: TileFactory = (input) =>
  toPlainTile("ai-agent", {
    title: "AI resolution rate",
    description: "Total number of chats resolved by AI Agent.",
    ...compareRates(input, "resolution_rate", (fields) => readField(fields, "total_chats")),
    reportLink,
    reportName: ReportName.AiAgentResolution,
  });

export const aiChats: TileFactory = (input) =>
  toPlainTile("ai-agent", {
    title: "AI chats",
    titleRight: describeShare(input.current, "ai", "chats"),
    description: "Total number of chats handled by AI Agent and its share of all chats.",
    units: "numbers",
    ...compare(input, "ai"),
    reportLink,
    reportName: ReportName.TotalChats,
  });

export const aiAgentSales: TileFactory = (input) => {
  if (!input.context.ecommerceConfigured) return undefined;
  const figures = compare(input, "ai_agent_total");
  const target = linkTo(ReportName.AiAgentSales);
  // One period with sales is enough: 0 now against 120 before still shows the figures, so a drop
  // to nothing stays visible.
  if (figures.currentPeriodValue > 0 || figures.previousPeriodValue > 0) {
    const titleRight = describeShare(input.current, "ai_agent_total", "sales");
    return toPlainTile("ai-agent", { ...AI_AGENT_SALES_TEXTS, ...figures, ...target, titleRight, units: "money" });
  }
  // Only users who may configure the agents get the button text and its link; the others get the
  // advice alone.
  const cta = input.context.canConfigureAiAgent
    ? {
        content: "Configure AI Agent skills to earn more.",
        text: "Configure AI Agent",
        link: getAiAgentPaths().section,
      }
    : { content: "Use AI Agents to boost your sales made through chats." };
  return toPlainTile("ai-agent", { ...target, cta: { ...AI_AGENT_SALES_TEXTS, ...cta } });
};
