/*
 * Renders answered form fields as a read-only list, with each label, read as a markdown template,
 * above its answer. An answer that is an array is joined, so ["One", "Two"] reads "One, Two".
 */
import styled from "@emotion/styled";
import type { WidgetFormField } from "../store/records.types";
import { MarkdownTemplate } from "../text/MarkdownTemplate";

/**
 * `pre-line` keeps the line breaks of a multi-line answer, and `anywhere` lets a long unbroken one
 * wrap.
 */
const List = styled.ul(({ theme }) => ({
  display: "flex",
  flexDirection: "column",
  gap: 10,
  margin: 0,
  padding: 0,
  listStyle: "none",
  color: theme.colors.primaryTextColor,
  fontSize: 14,
  lineHeight: "20px",
  overflowWrap: "anywhere",
  whiteSpace: "pre-line",
}));

const Question = styled.div(({ theme }) => ({
  color: theme.colors.secondaryTextColor,
  fontSize: 12,
  lineHeight: "18px",
}));

export function FilledFormAnswers({ fields }: { fields: WidgetFormField[] }) {
  return (
    <List>
      {fields.map(({ name, label = "", answer }) => (
        <li key={name}>
          <Question>
            <MarkdownTemplate template={label} preserveLists />
          </Question>
          {Array.isArray(answer) ? answer.join(", ") : answer}
        </li>
      ))}
    </List>
  );
}
