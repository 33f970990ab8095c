import { Component, type ReactNode } from 'react';
import { ErrorBlankSlate } from './ErrorBlankSlate';

interface ErrorBoundaryProps {
  /** What is shown. When it is replaced, the new content is drawn, even if the old one had failed. */
  of: unknown;
  children: ReactNode;
}

/** Keeps a component that fails from taking its surroundings with it, and offers another try in its place. */
export class ErrorBoundary extends Component<ErrorBoundaryProps, { failed?: { of: unknown } }> {
  override state: { failed?: { of: unknown } } = {};

  /** The framework has told the console already. */
  override componentDidCatch(): void {
    this.setState({ failed: { of: this.props.of } });
  }

  override render(): ReactNode {
    const { failed } = this.state;
    if (!failed || failed.of !== this.props.of) return this.props.children;
    return <ErrorBlankSlate onReloadClick={() => this.setState({ failed: undefined })} />;
  }
}
