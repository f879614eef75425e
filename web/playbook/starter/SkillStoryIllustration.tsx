/*
 * Draws a sentence in a panel on the left, joined by a connector to three step panels stacked on
 * the right. The steps come from a constant list, and the index of a step sets its vertical
 * position, tone and animation delay. Without isPlaying the step class is left off, so the picture
 * stands still as far as that class is concerned.
 */
import { Illustration } from "@/design-system/illustration/Illustration";
import { Chip, Connector, IconTile, Lines, Panel, Words } from "@/design-system/illustration/shapes";
import { Check } from "@/icons/lib/Check";
import { Send } from "@/icons/lib/Send";
import { Tag } from "@/icons/lib/Tag";
import styles from "./SkillStoryIllustration.module.css";

/**
 * The order here is the order of appearance: indexes 0, 1 and 2 give y 30, 86 and 142 and delays
 * of 1s, 2s and 3s. The label doubles as the React key, so two steps may not share one.
 */
const STEPS = [
  { icon: Send, label: "Send message" },
  { icon: Tag, label: "Add tag" },
  { icon: Check, label: "Solve ticket" },
];

interface SkillStoryIllustrationProps {
  label?: string;
  /** Shows the steps one after another, over and over. */
  isPlaying?: boolean;
}

/** A sentence becomes the steps of a skill. */
export function SkillStoryIllustration({ label, isPlaying = false }: SkillStoryIllustrationProps) {
  return (
    <Illustration tone="purple" label={label}>
      <Panel x={24} y={56} width={136} height={92}>
        <Words x={14} y={14} size={9}>
          When a parcel is late,
        </Words>
        <Words x={14} y={28} size={9}>
          tell the customer
        </Words>
        <Lines x={14} y={48} widths={[96, 60]} />
        <Chip x={14} y={70} width={52}>
          Create
        </Chip>
      </Panel>
      <Connector d="M160 102 H206" />
      {STEPS.map(({ icon, label: step }, index) => (
        <g key={step} className={isPlaying ? styles.step : undefined} style={{ animationDelay: `${index + 1}s` }}>
          <Panel x={206} y={30 + index * 56} width={130} height={44}>
            <IconTile x={10} y={10} size={24} icon={icon} tone={index === 2 ? "green" : "purple"} />
            <Words x={44} y={17}>
              {step}
            </Words>
          </Panel>
        </g>
      ))}
    </Illustration>
  );
}
