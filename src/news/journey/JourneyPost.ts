import { sanitize } from '../../core/dom/sanitize';

/** A post that somebody gets at a set time of a journey, such as a week after the first day. */
export interface JourneyPostRecord {
  postId: string;
  title?: string;
  content?: string;
  /** When the reader got it; nobody has got a preview. */
  receivedAt?: string;
}

/** A journey's post as its page shows it. */
export class JourneyPost {
  readonly isPreview: boolean;

  constructor(
    private readonly data: JourneyPostRecord,
    isPreview = false,
  ) {
    this.isPreview = isPreview || !data.receivedAt;
  }

  static getLink(id: string, isPreview = false): string {
    return `/content/journeys/posts/${encodeURIComponent(id)}${isPreview ? '/preview' : ''}`;
  }

  get id(): string {
    return this.data.postId;
  }
  /** Plain text. */
  get title(): string {
    return sanitize(this.data.title, 'flat');
  }
  /** Stored markup. */
  get content(): string {
    return this.data.content ?? '';
  }
  get receivedAt(): string | undefined {
    return this.data.receivedAt;
  }
  get link(): string {
    return JourneyPost.getLink(this.id, this.isPreview);
  }
}
