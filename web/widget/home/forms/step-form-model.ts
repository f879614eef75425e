/*
 * Holds the data model of step forms and the pure functions that work on it. A form is a list of
 * steps, each with questions, and its answers lie in one flat record keyed by question name across
 * all steps. Initial answers, validation and progress all go through `realQuestions`, so content
 * that takes no input has no answer, error or share.
 */
import type { ReactNode } from "react";
import { isValidEmail } from "@/foundation/validation/email";
import { type FormErrors, isEmptyAnswer } from "../../forms/form-answers";
import type { Localize } from "../../store/texts";

export type Answer = string | string[] | File[];
export type Answers = Record<string, Answer>;

export interface Question {
  name: string;
  type: "text" | "email" | "textarea" | "rating" | "attachments" | "radio" | "checkbox" | "customComponent";
  label?: string;
  required?: boolean;
  autoComplete?: string;
  options?: { label: string; value: string }[];
  /** Returns the error text. Replaces every other check. */
  customValidation?: (value: Answer | undefined) => string | undefined;
  /** What a "customComponent" shows in place of an input. */
  component?: ReactNode;
}

export interface FormStep {
  heading?: string;
  questions: Question[];
}

export const getFormDraftId = (name: string) => `plx-form-${name}`;

export const realQuestions = ({ questions }: FormStep) => questions.filter(({ type }) => type !== "customComponent");

/**
 * Lists and files count as no text and give an empty string.
 */
export const answerText = (answer: Answer | undefined) => (typeof answer === "string" ? answer.trim() : "");

/**
 * A saved answer wins over a given one even when it is empty: saved "" and given "Ann" yield "",
 * so a field the visitor cleared stays cleared.
 */
export function initialStepAnswers(steps: FormStep[], saved: Answers = {}, given: Answers = {}): Answers {
  return Object.fromEntries(
    steps
      .flatMap(realQuestions)
      .map(({ name, type }) => [name, saved[name] ?? given[name] ?? (type === "checkbox" ? [] : "")]),
  );
}

/**
 * A custom check runs for optional questions too. Without one, an optional email is accepted in
 * whatever form it was typed.
 */
function findError({ type, required, customValidation }: Question, answer: Answer | undefined, localize: Localize) {
  if (customValidation) return customValidation(answer);
  if (!required) return undefined;
  if (type === "email" && !isValidEmail(answerText(answer))) return localize("provide_valid_email");
  if (!isEmptyAnswer(answer)) return undefined;
  return localize(type === "rating" ? "provide_rating" : "fill_in_required_fields");
}

/**
 * Each real question gets a key, with `undefined` when it has no error, so look at the values and
 * not at the number of keys.
 */
export function validateStep(step: FormStep, answers: Answers, localize: Localize): FormErrors {
  return Object.fromEntries(
    realQuestions(step).map((question) => [question.name, findError(question, answers[question.name], localize)]),
  );
}

/** The current step's ring is never blank. */
const MIN_CURRENT_FILL = 0.01;

/** How much of a step's ring is filled, from 0 to 1. */
export function stepFillPart(step: FormStep, index: number, currentIndex: number, answers: Answers): number {
  const questions = realQuestions(step);
  // Prevents dividing zero by zero. A step that only shows content is full once it is reached.
  if (questions.length === 0) return index <= currentIndex ? 1 : 0;
  const share = questions.filter(({ name }) => !isEmptyAnswer(answers[name])).length / questions.length;
  return index === currentIndex ? Math.max(share, MIN_CURRENT_FILL) : share;
}

export const FADE_MS = 200;
export const FADE_STAGGER_MS = 20;

/** The time until the last element of a step has faded out. */
export function stepChangeDelay({ heading, questions }: FormStep): number {
  // A heading and two questions are three elements; the last starts 40 ms late and ends after 240
  // ms.
  return FADE_MS + (questions.length + (heading ? 1 : 0) - 1) * FADE_STAGGER_MS;
}
