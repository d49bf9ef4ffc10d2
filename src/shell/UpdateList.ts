/** Members that are called once a frame. One that fails is reported once and does not stop the others. */
export class UpdateList<Member extends object> {
  private members: Member[] = [];
  private readonly failed = new WeakSet<object>();

  constructor(private readonly call: (member: Member) => void) {}

  add(member: Member): void {
    if (!this.members.includes(member)) this.members = [...this.members, member];
  }

  remove(member: Member): void {
    if (this.members.includes(member)) this.members = this.members.filter((other) => other !== member);
  }

  /** Members that leave during the frame are not called any more. */
  run(): void {
    for (const member of this.members) {
      if (!this.members.includes(member)) continue;
      try {
        this.call(member);
      } catch (error) {
        if (!this.failed.has(member)) console.error(`${member.constructor.name} failed in a frame:`, error);
        this.failed.add(member);
      }
    }
  }
}
