/*
 * Lists the answers in three sections, each with an Edit button that leads back to its step. It
 * only reads `values`: keys are turned into labels through the option tables, and answers that
 * belong together are joined into lines without the blank ones. Both kinds of number share this
 * layout, and `formKind` is consulted only for the volume.
 */
import { Button } from "@/design-system/button/Button";
import { StepIntro } from "../../SmsSubPage";
import { DocumentRow } from "../documents/DocumentRow";
import { ReviewSection } from "../Review";
import type { ProgramStep, ProgramValues } from "./program-form";
import {
  CONTENT_FLAG_NAMES,
  CONTENT_FLAGS,
  MESSAGE_VOLUMES,
  OPT_IN_METHOD_NAMES,
  OPT_IN_METHODS,
  TOLL_FREE_USE_CASES,
} from "./program-options";

interface ProgramReviewProps {
  values: ProgramValues;
  /**
   * Looked up by the caller, as the values hold just the brand's id. Empty if no option matches
   * that id.
   */
  brandName: string;
  canNavigate: boolean;
  onEdit: (step: ProgramStep) => void;
}

/**
 * Accepts false and undefined so that callers can write conditions inline with `&&`. The texts
 * "a", false, " " and "b" give two lines, "a" and "b"; with nothing filled in, the result is an
 * empty string.
 */
const toLines = (texts: (string | false | undefined)[]) => texts.filter((text) => (text || "").trim()).join("\n");

/** The fields of the other kind of number are empty, and so are left out. */
export function ProgramReview({ values, brandName, canNavigate, onEdit }: ProgramReviewProps) {
  const { optIns } = values;
  // Builds the props that the three sections have in common. The title goes into the button's
  // label, as in `Edit opt-in`, because three buttons that just say Edit would sound alike in a
  // screen reader.
  const section = (step: ProgramStep, title: string) => ({
    title,
    action: (
      <Button
        kind="link"
        size="sm"
        aria-label={`Edit ${title.toLowerCase()}`}
        disabled={!canNavigate}
        onClick={() => onEdit(step)}
      >
        Edit
      </Button>
    ),
  });
  // Filters on the switch, not on the text, so wording typed before a method was turned off
  // doesn't appear. Each pair becomes a label and its lines in the facts below.
  const methods = OPT_IN_METHOD_NAMES.filter((name) => optIns[name].enabled).map((name) => [
    OPT_IN_METHODS[name].label,
    toLines([
      optIns[name].callToAction,
      name === "web" && optIns.web.url,
      name === "keyword" && optIns.keyword.keywords.join(", "),
    ]),
  ]);
  const tenDlcVolume = values.lowVolume ? "Fewer than 2,000 messages a day" : "2,000 messages a day or more";
  return (
    <>
      <StepIntro title="Review your messaging program">You can’t change it while the carriers review it.</StepIntro>
      <ReviewSection
        {...section("details", "Details")}
        facts={{
          "Business profile": brandName,
          Name: values.name,
          Summary: values.programSummary,
          "Use case": toLines([values.useCase, ...values.useCases].map((key) => TOLL_FREE_USE_CASES[key])),
          Volume: values.formKind === "tenDlc" ? tenDlcVolume : `${MESSAGE_VOLUMES[values.messageVolume]} a month`,
        }}
      />
      <ReviewSection
        {...section("opt-in", "Opt-in")}
        facts={{
          ...Object.fromEntries(methods),
          Images: toLines(values.optInImageURLs),
          "Terms and conditions": values.termsAndConditionsUrl,
          "Privacy policy": values.privacyPolicyUrl,
        }}
      >
        {values.supportingDocuments.map((id) => (
          <DocumentRow key={id} documentId={id} />
        ))}
      </ReviewSection>
      <ReviewSection
        {...section("messages", "Messages")}
        facts={{
          Examples: toLines([values.exampleMessage, ...values.exampleMessages]),
          Content: toLines(CONTENT_FLAG_NAMES.map((name) => values[name] && CONTENT_FLAGS[name])),
          "Opt-in confirmation": values.confirmationMessage,
          "Reply to HELP": values.helpMessage,
          "Reply to STOP": values.stopMessage,
          "Additional information": values.additionalInformation,
          "Customer care": toLines([values.customerCareEmail, values.customerCarePhone]),
        }}
      />
    </>
  );
}
