import { type ComponentType, createRef, type Ref } from 'react';
import { unmountNode } from '../../core/dom/unmountNode';
import { Dialog } from '../../toolkit/dialog/Dialog';
import type { DialogOptions } from '../../toolkit/dialog/DialogOptions';
import { renderThemed } from '../../toolkit/theme/renderThemed';

/** What the dialog asks its component when a button is pressed; it closes when the answer is true. */
interface ComponentDialogHandle {
  submit(): boolean | Promise<boolean>;
  close(): boolean | Promise<boolean>;
}

/** What every component in such a dialog gets beside its own properties. */
export interface InComponentDialog {
  ref?: Ref<ComponentDialogHandle>;
  /** Enables or disables the positive button. */
  setIsSubmittable: (isSubmittable: boolean) => void;
}

/** Shows a component in a dialog whose buttons the component answers. */
export abstract class ComponentDialog<Props extends object> {
  protected abstract readonly element: ComponentType<Props & InComponentDialog>;
  protected abstract readonly props: Props;
  private readonly handle = createRef<ComponentDialogHandle>();
  private readonly container = document.createElement('div');
  private dialog?: Dialog;

  constructor(private readonly options: DialogOptions) {}

  show(): void {
    const { element: Content, handle, setIsSubmittable } = this;
    this.dialog = new Dialog(
      { noAnimations: true, ...this.options, content: this.container },
      () => this.onSubmit(),
      () => this.onCancel(),
    );
    renderThemed(this.container, <Content {...this.props} {...{ ref: handle, setIsSubmittable }} />);
  }

  async onSubmit(): Promise<void> {
    const { current } = this.handle;
    if (!current || (await current.submit())) this.hide();
  }

  async onCancel(): Promise<void> {
    const { current } = this.handle;
    if (!current || (await current.close())) this.hide();
  }

  hide(): void {
    unmountNode(this.container);
    this.dialog?.hide();
  }

  readonly setIsSubmittable = (isSubmittable: boolean): void => {
    const button = this.dialog?.widget.querySelector('button.ok-button');
    button?.toggleAttribute('disabled', !isSubmittable);
  };
}
