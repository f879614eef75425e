/*
 * Holds the question and its answer during editing, and compares them with what was last saved.
 * Each comparison exists twice: as state, to render from, and through refs, for callbacks that ask
 * after an await, when their own render is outdated.
 */
import { useRef, useState } from "react";
import { useLatest } from "@/foundation/react/use-latest";
import { useMarkdownDraft } from "../use-markdown-draft";
import { getAnswerProblem } from "./question-answer-texts";

interface QuestionAnswer {
  question: string;
  answer: string;
}

/** A question and its answer while they are being edited. */
export function useQuestionAnswerDraft(initial: QuestionAnswer) {
  const [question, setQuestion] = useState(initial.question);
  const [savedQuestion, setSavedQuestion] = useState(initial.question);
  const latest = useLatest(question);
  const saved = useRef(initial.question);
  const answer = useMarkdownDraft(initial.answer);
  return {
    question,
    setQuestion,
    answer,
    problem: question.trim() ? getAnswerProblem(answer.text) : "Enter a question",
    /** The trimmed question and the answer, or null when one of them can't be saved. */
    read(): QuestionAnswer | null {
      const text = { question: question.trim(), answer: answer.read() };
      return text.question && !getAnswerProblem(text.answer) ? text : null;
    },
    markSaved(text: QuestionAnswer) {
      // Keeps the question as typed, not the trimmed one that was sent. With " Why? " in the field
      // and "Why?" saved, comparing with the trimmed text would report a change forever.
      saved.current = question;
      setSavedQuestion(question);
      answer.markSaved(text.answer);
    },
    isChanged: question !== savedQuestion || answer.isChanged,
    hasChanges: () => latest.current !== saved.current || answer.hasChanges(),
  };
}
