import { Button, type ButtonProps } from "@/design-system/button/Button";
import { useStepCardState } from "./step-card-state";
import { useReportStepAction } from "./use-report-step-action";

interface StepButtonProps extends Pick<ButtonProps, "kind" | "children"> {
  onClick: () => void;
}

/** The main button of a step. It is less prominent once the step is done. */
export function StepButton({ onClick, ...button }: StepButtonProps) {
  const { isDone } = useStepCardState();
  const reportAction = useReportStepAction();
  return (
    <Button
      size="sm"
      kind={isDone ? "secondary" : "primary"}
      {...button}
      onClick={() => {
        reportAction();
        onClick();
      }}
    />
  );
}
