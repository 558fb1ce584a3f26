/** Of overlapping requests the latest one wins: an answer that comes after a newer one is out of date. */
export class RequestOrder {
  private started = 0;
  private newestAnswered = 0;

  /** To be called with each request; the function it gives tells, with the answer, whether that still counts. */
  begin(): () => boolean {
    const request = ++this.started;
    return () => {
      if (request < this.newestAnswered) return false;
      this.newestAnswered = request;
      return true;
    };
  }
}
