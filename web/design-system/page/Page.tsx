import { type ReactNode, type Ref, Suspense } from "react";
import { useHref, useLinkClickHandler } from "react-router";
import { ArrowBack } from "@/icons/lib/ArrowBack";
import { Button } from "../button/Button";
import { classNames } from "../class-names";
import { ContentHeader } from "../content-header/ContentHeader";
import { ContentHeaderTitle } from "../content-header/ContentHeaderTitle";
import { SkeletonText } from "../skeleton/SkeletonText";
import { SkeletonWrapper } from "../skeleton/SkeletonWrapper";
import { Tabs } from "../tabs/Tabs";
import type { TabItem } from "../tabs/tabs.types";
import { Text } from "../text/Text";
import styles from "./Page.module.css";

interface BackLinkProps {
  to: string;
  /** The accessible name and tooltip, such as "Back to teammates". */
  label: string;
}

/** Goes back within the screen, such as to the previous step. */
interface BackButtonProps {
  label: string;
  onClick: () => void;
  disabled?: boolean;
}

interface PageHeaderProps {
  title: ReactNode;
  /** Right after the title, such as an info tooltip or a badge. */
  titleAdornment?: ReactNode;
  description?: ReactNode;
  back?: BackLinkProps | BackButtonProps;
  /** Small buttons at the end of the header. */
  actions?: ReactNode;
  tabs?: TabItem[];
}

export interface PageBodyProps {
  /** The `--layout-…` token that limits the content's width. */
  width?: "form-sm" | "form-md" | "form-lg" | "base" | "dashboard" | "wide";
  /** The content is as high as the body and scrolls itself, as a virtualized table does. */
  fill?: boolean;
  /** Shown while the content suspends; the header stays. */
  skeleton?: ReactNode;
  children: ReactNode;
}

/** The frame of a screen: a fixed header over a scrolling body. It fills its container. */
export function Page({ width, fill, skeleton, children, ...header }: PageHeaderProps & PageBodyProps) {
  return (
    <PageLayout header={<PageHeader {...header} />} {...{ width, fill, skeleton }}>
      {children}
    </PageLayout>
  );
}

/** A page whose header is a component of its own, built on `PageHeader`. */
export function PageLayout({
  header,
  bodyRef,
  width = "base",
  fill = false,
  skeleton = <PageSkeleton />,
  children,
}: PageBodyProps & { header: ReactNode; bodyRef?: Ref<HTMLDivElement> }) {
  return (
    <div className={styles.page}>
      {header}
      <div ref={bodyRef} className={styles.body}>
        <div className={classNames(styles.content, fill && styles.fill)} style={{ maxWidth: `var(--layout-${width})` }}>
          <Suspense fallback={skeleton}>{children}</Suspense>
        </div>
      </div>
    </div>
  );
}

export function PageHeader({
  title,
  titleAdornment,
  description,
  back,
  actions,
  tabs,
  className,
  children,
}: PageHeaderProps & { className?: string; children?: ReactNode }) {
  return (
    <div className={classNames(styles.header, className)}>
      <ContentHeader
        className={styles.bar}
        leftNode={back && ("to" in back ? <BackLink {...back} /> : <BackButton {...back} />)}
        title={
          <div className={styles.title}>
            <ContentHeaderTitle as="h1">{title}</ContentHeaderTitle>
            {titleAdornment}
          </div>
        }
        rightNode={actions}
        rightNodeClassName={styles.actions}
      />
      {description && (
        <Text as="div" className={styles.description}>
          {description}
        </Text>
      )}
      {tabs && <Tabs items={tabs} />}
      {children}
    </div>
  );
}

function BackLink({ to, label }: BackLinkProps) {
  const href = useHref(to);
  const onClick = useLinkClickHandler<HTMLElement>(to);
  return <Button kind="plain" size="sm" icon={ArrowBack} tooltipContent={label} href={href} onClick={onClick} />;
}

function BackButton({ label, ...button }: BackButtonProps) {
  return <Button kind="plain" size="sm" icon={ArrowBack} tooltipContent={label} {...button} />;
}

function PageSkeleton() {
  return (
    <SkeletonWrapper variant="vertical" animated role="status" aria-label="Loading" className={styles.skeleton}>
      <SkeletonText width="30%" height={20} />
      <SkeletonText width="60%" />
      <SkeletonText width="100%" height={36} />
      <SkeletonText width="100%" height={36} />
    </SkeletonWrapper>
  );
}
