/*
 * Loads the chat forms figures for the chosen range and for the period before it, then shows
 * summary tiles followed by a card for each form. Both queries come from one
 * `buildChatFormsQueries` call, so they share the team filter and form type. The current result
 * feeds the tiles and the cards, while the previous one serves as the baseline for the tiles'
 * trends.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { Card } from "@/design-system/card/Card";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { chatFormsQuery } from "@/services/reports/chat-forms.get";
import type { ChatFormResult, ChatFormsResult } from "@/services/reports/chat-reports.types";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { ReportBody } from "../../cards/ReportBody";
import { useChatFormsFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { useTextFieldsWarning } from "../../query/use-text-fields-warning";
import { ReportName } from "../../report-names";
import { FormCard } from "./FormCard";
import { FormsSummaryTiles } from "./FormsSummaryTiles";
import { buildChatFormsQueries, summarizeForms, toFormCard } from "./form-figures";

interface FormsProps {
  result: ChatFormsResult;
  previousForms: ChatFormResult[];
  showTrends: boolean;
}

function Forms({ result: { request, forms }, previousForms, showTrends }: FormsProps) {
  // Read from the request stored with the result, not from the filters, so labels keep matching
  // the forms on screen while an older result stands in as a placeholder.
  const isPreChat = request.form_type === "pre_chat";
  return (
    <>
      <FormsSummaryTiles
        summary={summarizeForms(forms, previousForms)}
        showCompletionRate={isPreChat}
        showTrends={showTrends}
      />
      {forms.length === 0 && (
        <GridColumn sm={12}>
          <Card>
            <NoDataEmptyState
              variant={isPreChat ? "chatFormsPreChat" : "chatFormsPostChat"}
              reportName={ReportName.ChatForms}
            />
          </Card>
        </GridColumn>
      )}
      {forms.map(toFormCard).map((card) => (
        <FormCard key={`${card.formId} ${card.groupId}`} {...{ card, request }} showCompletionRate={isPreChat} />
      ))}
    </>
  );
}

export function ChatFormsReport() {
  const [filters] = useChatFormsFilters();
  const [timezone] = useReportTimezone();
  const queries = buildChatFormsQueries(filters, timezone);
  const options = { placeholderData: keepPreviousData };
  // Each period is queried as an array of one, the shape that the route prefetches, and keeps its
  // own placeholder flag.
  const current = chatFormsQuery.useQuery(queries.slice(0, 1), options);
  const previous = chatFormsQuery.useQuery(queries.slice(1), options);
  const result = current.data?.[0];
  useTextFieldsWarning(result);

  // Trends wait until neither result is a placeholder. Otherwise the two could belong to different
  // filters, and their difference would mean nothing.
  return (
    <ReportBody queries={[current, previous]}>
      {result && (
        <Forms
          result={result}
          previousForms={previous.data?.[0]?.forms ?? []}
          showTrends={!current.isPlaceholderData && !previous.isPlaceholderData}
        />
      )}
    </ReportBody>
  );
}
