/** A failed step of a save, with the explanation for the user. */
export class CatalogSaveError extends Error {
  override name = "CatalogSaveError";
  /** The explanation belongs under the URL that the user has typed. */
  readonly isAboutUrl: boolean;

  constructor(message: string, { cause, isAboutUrl = false }: { cause?: unknown; isAboutUrl?: boolean } = {}) {
    super(message, { cause });
    this.isAboutUrl = isAboutUrl;
  }
}

export async function explain<Result>(action: Promise<Result>, message: string): Promise<Result> {
  try {
    return await action;
  } catch (cause) {
    throw new CatalogSaveError(message, { cause });
  }
}
