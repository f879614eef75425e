/*
 * Pairs the tones and answer lengths with a label and an icon for display, which keeps the wording
 * apart from the values that are stored.
 */
import type { IconComponent } from "@/icons/icon-component";
import { Adjust } from "@/icons/lib/Adjust";
import { Emoji } from "@/icons/lib/Emoji";
import { HandWave } from "@/icons/lib/HandWave";
import { List } from "@/icons/lib/List";
import { Professional } from "@/icons/lib/Professional";
import { Remove } from "@/icons/lib/Remove";
import { SendArrow } from "@/icons/lib/SendArrow";
import { Sparkles } from "@/icons/lib/Sparkles";
import { TextBlock } from "@/icons/lib/TextBlock";
import { AnswerLength, ToneOfVoice } from "@/services/ai-agents/agents/ai-agent-voice";

/**
 * The type parameter keeps `value` as narrow as the enum, so code that reads an option needs no
 * cast.
 */
export interface VoiceOption<Value extends string = string> {
  value: Value;
  label: string;
  icon: IconComponent;
}

/**
 * The tuple type demands at least one entry, so the first option is known to exist without a
 * check. It doesn't demand every tone: one left out here still compiles but can't be picked.
 */
export const TONE_OPTIONS: [VoiceOption<ToneOfVoice>, ...VoiceOption<ToneOfVoice>[]] = [
  { value: ToneOfVoice.Friendly, label: "Friendly", icon: HandWave },
  { value: ToneOfVoice.Neutral, label: "Neutral", icon: Adjust },
  { value: ToneOfVoice.Direct, label: "Direct", icon: SendArrow },
  { value: ToneOfVoice.Humorous, label: "Humorous", icon: Emoji },
  { value: ToneOfVoice.Professional, label: "Professional", icon: Professional },
  { value: ToneOfVoice.AiDetected, label: "Adapts to the customer", icon: Sparkles },
];

export const ANSWER_LENGTH_OPTIONS: VoiceOption<AnswerLength>[] = [
  { value: AnswerLength.Short, label: "Short", icon: Remove },
  { value: AnswerLength.Standard, label: "Standard", icon: List },
  { value: AnswerLength.Long, label: "Detailed", icon: TextBlock },
];
