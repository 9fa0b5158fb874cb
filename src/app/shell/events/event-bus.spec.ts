import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { EventBus } from './event-bus';

describe('EventBus', () => {
  it('calls handlers in order and keeps the others when one leaves, also while publishing', () => {
    const bus = TestBed.inject(EventBus);
    const heard: string[] = [];
    const first = () => {
      heard.push('first');
      bus.unsubscribe('topic', first);
    };
    bus.subscribe('topic', first);
    bus.subscribe('topic', (value: string) => heard.push(value));
    bus.publish('topic', 'a');
    bus.publish('topic', 'b');
    expect(heard).toEqual(['first', 'a', 'b']);
  });

  it('reports a handler that fails, and goes on', () => {
    const handleError = vi.fn();
    TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
    const bus = TestBed.inject(EventBus);
    const failure = new Error('broken');
    const last = vi.fn();
    bus.subscribe('topic', () => {
      throw failure;
    });
    bus.subscribe('topic', last);
    bus.publish('topic');
    expect(last).toHaveBeenCalledOnce();
    expect(handleError).toHaveBeenCalledExactlyOnceWith(failure);
  });
});
