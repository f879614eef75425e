/*
 * Defines the three built-in forms as data: their steps, questions and localized texts.
 * `builtInFormDefinition` looks a form up by name, and `findQuestion` picks a question out of such
 * a definition by type. `sendForm` uses both to label the answers and to find the address for
 * replies.
 */
import type { Localize } from "../../store/texts";
import type { FormStep, Question } from "./step-form-model";

export interface FormDefinition {
  name: string;
  steps: FormStep[];
}

/** The text keys of one to five stars. */
export const RATING_LABELS = ["poor", "fair", "average", "good", "excellent"] as const;

/**
 * Texts are resolved on each call, so a definition keeps the wording `localize` gave at that
 * moment. Question names are the keys under which answers are stored and later read, so they must
 * be unique within a form.
 */
function builtInSteps(name: string, localize: Localize): FormStep[] | undefined {
  // All three forms ask for the sender with these questions, first in "contact" and last in the
  // other two. Only the email is required.
  const sender: Question[] = [
    { name: "name", label: localize("whats_your_name"), type: "text", required: false, autoComplete: "given-name" },
    { name: "email", label: localize("whats_your_email"), type: "email", required: true },
  ];
  switch (name) {
    case "contact":
      return [
        { heading: localize("lets_get_to_know_each_other"), questions: sender },
        {
          heading: localize("what_can_we_help_you_with"),
          questions: [{ name: "help-message", label: localize("your_message"), type: "textarea", required: true }],
        },
      ];
    case "feedback":
      return [
        {
          heading: localize("how_would_you_rate_us"),
          questions: [
            { name: "rate", label: localize("pick_a_rate"), type: "rating", required: true },
            { name: "tell-us-more", label: localize("tell_us_more"), type: "textarea", required: false },
          ],
        },
        { heading: localize("share_your_email_for_follow_up"), questions: sender },
      ];
    case "bugreport":
      return [
        {
          heading: localize("describe_problem_you_encountered"),
          questions: [
            { name: "problem-description", label: localize("share_details"), type: "textarea", required: true },
            { name: "attachments", label: localize("attach_files"), type: "attachments", required: false },
          ],
        },
        { heading: localize("we_will_get_back_on_provided_email"), questions: sender },
      ];
    default:
      return undefined;
  }
}

export function builtInFormDefinition(name: string, localize: Localize): FormDefinition | undefined {
  const steps = builtInSteps(name, localize);
  // An unknown name passes through as `undefined`, which `sendForm` turns into an error.
  return steps && { name, steps };
}

/**
 * Takes the first match in step order, or `undefined` if the form has no question of that type.
 */
export function findQuestion({ steps }: FormDefinition, type: Question["type"]): Question | undefined {
  return steps.flatMap(({ questions }) => questions).find((question) => question.type === type);
}
