export interface GtmAccount {
  accountId: string;
  name: string;
}

export interface GtmContainer {
  accountId: string;
  containerId: string;
  name: string;
  /** The id that a website's pages load the container by. */
  publicId: string;
}
